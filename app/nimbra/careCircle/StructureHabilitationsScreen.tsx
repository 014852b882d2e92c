import { StyleSheet, Text, View } from 'react-native';

import { DelegationState } from '@/annuaire/constants';
import { isSameId } from '@/core/ids';
import type { ScreenProps } from '@/core/navigation/routes';
import { Glyph } from '@/ui/icons/Glyph';
import { IconPsActifComponent } from '@/ui/icons/IconPsActifComponent';
import { LoadedList } from '@/ui/load/LoadedList';
import { useLoad } from '@/ui/load/useLoad';
import { appStyles } from '@/ui/styles/appStyles';
import { commonStyles } from '@/ui/styles/commonStyles';
import { BLACK, BORDER_GREY, fill, row } from '@/ui/styles/shared';
import { EntryState } from '../directory/InfoPopUpUserComponent';
import { UserRelationService } from '../services/UserRelationService';
import { UserService } from '../services/UserService';
import type { User } from '../user/user.types';

interface Delegate {
  user: User;
  isReferent: boolean;
}

async function getDelegates(accountId: number | null | undefined): Promise<Delegate[] | undefined> {
  if (!accountId) return undefined;
  const relations = (await new UserRelationService().GetUserRelations(accountId)).data;
  const ids = relations
    .filter((one) => [one.DiscussionDelegationState, one.DossierDelegationState].includes(DelegationState.ENABLED))
    .map(({ UserIdTarget }) => UserIdTarget);
  if (ids.length === 0) return [];
  return (await new UserService().GetUserByIds(ids)).data.map((user) => ({
    user,
    isReferent: relations.some(
      ({ EstGestionnaire, UserIdTarget }) => EstGestionnaire && isSameId(UserIdTarget, user.Id),
    ),
  }));
}

/** An organisation of the care circle, with the people who act for it. */
export function StructureHabilitationsScreen({ route }: ScreenProps<'StructureHabilitation'>) {
  const { line } = route.params;
  const accountId = line.User?.Id ?? line.UserId;
  const load = useLoad({ name: 'getDelegates', ask: () => getDelegates(accountId), subject: accountId });
  const delegates = load.value ?? [];

  return (
    <View style={appStyles.container}>
      <View style={styles.block}>
        <View style={styles.line}>
          <Glyph name="users" size={25} color={BLACK} />
          <Text style={[commonStyles.boldTitle, fill]}>{line.Name}</Text>
        </View>
        {!!line.Description && <Text style={styles.italic}>{line.Description}</Text>}
      </View>
      <View style={styles.block}>
        <EntryState entry={line} seeHabilite={!line.IsExpired} />
      </View>
      <LoadedList
        load={load}
        items={delegates}
        getKey={({ user }) => String(user.Id)}
        header={
          delegates.length > 0 ? (
            <Text role="heading" style={[commonStyles.boldTitle, styles.row]}>
              Utilisateurs Délégués
            </Text>
          ) : null
        }
        renderItem={(delegate) => <DelegateRow {...delegate} />}
        texts={{ empty: 'Aucun utilisateur délégué' }}
      />
    </View>
  );
}

function DelegateRow({ user, isReferent }: Delegate) {
  return (
    <View style={[styles.line, styles.row]}>
      {user.IsPersonneMorale ? <Glyph name="users" size={30} color={BLACK} /> : <IconPsActifComponent user={user} />}
      <View style={fill}>
        <Text style={styles.name}>{user.DisplayName}</Text>
        {!!user.ProfessionLabel && <Text style={styles.italic}>{user.ProfessionLabel}</Text>}
      </View>
      {isReferent && <Text>Référent</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 8, padding: 15, borderBottomWidth: 1, borderBottomColor: BORDER_GREY },
  line: { ...row, alignItems: 'center', gap: 10 },
  row: { paddingVertical: 8, paddingHorizontal: 15 },
  name: { fontSize: 16, fontWeight: 'bold' },
  italic: { fontStyle: 'italic' },
});
