import { StyleSheet, Text } from 'react-native';

import { FilterDateTimeLong } from '@/core/dates';
import { isSameId } from '@/core/ids';
import { setRelationsRefresh } from '@/core/store/eventSlice';
import { useCommonDispatch } from '@/core/store/hooks';
import { ShownError } from '@/core/store/plainAction';
import { FABComponent } from '@/ui/fab/FABComponent';
import { LoadedList } from '@/ui/load/LoadedList';
import { TEXT_GREY } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { type DirectoryEntry, pickFromDirectory } from '../../directory/pickFromDirectory';
import { UserRelationService } from '../../services/UserRelationService';
import type { User } from '../../user/user.types';
import { useAccount } from '../useAccount';
import { isReferentAmong, orderByDelegationState } from './relations.rules';
import { useRelations } from './useRelations';
import { UserRelationLineComponent } from './UserRelationLineComponent';

const DELEGATES =
  'Les délégués sont les professionnels physiques auxquels vous donnez vos droits en délégation, ie ils peuvent agir en votre nom avec le même niveau de droits que vous.';
const DELEGATORS =
  'Les délégants sont les professionnels (physiques ou morales) vous donnant délégation sur leur compte, ie vous permettant d’agir en leur nom et d’obtenir le même niveau de droits qu’eux (lorsque vous agissez en leur nom).';

const service = new UserRelationService();

/** Lists the delegates of the account acted for; without `isUserSource`, the accounts that delegated to it. */
export function UserRelationListComponent({ isUserSource }: { isUserSource: boolean }) {
  const dispatch = useCommonDispatch();
  const { userId, connectedId, isOwn } = useAccount();
  const load = useRelations(isUserSource);
  const { submit } = useSubmit();
  const relations = load.value ?? [];
  const canModify = isReferentAmong(relations, connectedId);
  const reload = () => void dispatch(setRelationsRefresh(true));

  const create = async (pick: () => Promise<User[]>) => {
    const [{ Id }] = await pick().catch((cause: unknown) => {
      throw new ShownError("Erreur lors de l'ajout de l'utilisateur dans la liste", { cause });
    });
    await (isUserSource ? service.createDelegation(userId, Id) : service.createDelegation(Id, userId));
    return true;
  };
  const add = () =>
    pickFromDirectory({
      among: 'professionnels',
      multiselect: false,
      isLeftOut: ({ Id }) => relations.some((one) => isSameId(isUserSource ? one.UserIdTarget : one.UserIdSource, Id)),
      renderDetails: (entry) => <LastConnection entry={entry} />,
      onChosen: (pick) =>
        submit({
          name: 'createDelegation',
          refreshes: 'relationsRefresh',
          send: () => create(pick),
          success: 'La délégation a bien été créée',
          failure: "Erreur survenue lors de la création d'une délégation",
        }),
    });

  return (
    <>
      <LoadedList
        load={{ ...load, reload }}
        items={orderByDelegationState(relations)}
        getKey={({ UserIdSource, UserIdTarget }) => `${UserIdSource}_${UserIdTarget}`}
        renderItem={(relation) => (
          <UserRelationLineComponent relationUser={relation} isUserSource={isUserSource} canModify={canModify} />
        )}
        header={<Text style={styles.text}>{isUserSource ? DELEGATES : DELEGATORS}</Text>}
        texts={{ empty: 'Aucune donnée à afficher' }}
        contentContainerStyle={styles.list}
      />
      {isOwn && <FABComponent label={isUserSource ? 'Ajouter un délégué' : 'Ajouter un délégant'} onPressFAB={add} />}
    </>
  );
}

function LastConnection({ entry: { LastConnectionDate: date } }: { entry: DirectoryEntry }) {
  return (
    <Text style={styles.text}>
      {date ? `Derniere connexion : ${FilterDateTimeLong(date)}` : 'Aucune information à afficher'}
    </Text>
  );
}

const styles = StyleSheet.create({ text: { margin: 10, color: TEXT_GREY }, list: { paddingBottom: 90 } });
