import { View } from 'react-native';

import { showToast } from '@/core/GenericFunctions';
import type { ParamsOf, ScreenProps } from '@/core/navigation/routes';
import { useEditedList } from '@/ui/edit/useEditedList';
import type { FabEntry } from '@/ui/fab/DialEntry';
import { BlockScreenWithLoaderComponent } from '@/ui/frame/BlockScreenWithLoaderComponent';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { fill } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { MemberList } from '../directory/MemberList';
import { addUsersToList, isUserAdded } from '../directory/members';
import { pickAmongUsers } from '../directory/pickAmongUsers';
import { type DirectoryEntry, pickFromDirectory } from '../directory/pickFromDirectory';
import { AnnuaireService } from '../services/AnnuaireService';
import { HabilitationService } from '../services/HabilitationService';
import { UserService } from '../services/UserService';
import type { User } from '../user/user.types';
import { deleteOccurences } from './taskLists.rules';

const NOT_LOADED = 'Les destinataires possibles n’ont pas pu être chargés.';

/**
 * The possible recipients: the people in the care circle of all the task's patients or, without a patient, everybody.
 */
async function getCandidates({ patientId, relatedPatients }: ParamsOf<'TaskRecipientsList'>): Promise<User[]> {
  if (!patientId) return (await new UserService().GetAllActiveUsers()).data;
  const others = relatedPatients.map(({ Id }) => Id);
  const circle = await new HabilitationService().getSharedHabilitationsBetweenPatients(patientId, others);
  return deleteOccurences(
    circle.flatMap(({ User }) => (User?.Id ? User : [])),
    ({ Id }) => Id,
  );
}

const pickStructures = (structures: User[]) =>
  Promise.all(structures.map((one) => new AnnuaireService().PickPersonneMorale(one as DirectoryEntry, true)));

export function TaskRecipientsListScreen(props: ScreenProps<'TaskRecipientsList'>) {
  const { params } = props.route;
  const { list: entries, setList: setEntries, isChanged } = useEditedList(params.userList);
  const candidates = useLoad({ name: 'initializeReceiverOptions', ask: () => getCandidates(params), isEdited: true });

  const { submit } = useSubmit(props, {
    updateUserList: (choose) =>
      entries.length === 0
        ? showToast('Veuillez sélectionner au moins un destinataire.')
        : choose({
            name: 'updateUserList',
            savesNothing: true,
            send: async () => entries,
            onDone: (chosen) => isChanged && params.onGoBack(chosen),
            closes: true,
          }),
  });

  const add = (users: User[]) => setEntries(addUsersToList(entries, users));
  const addPicked = (send: () => Promise<User[]>) =>
    submit({ name: 'addTaskRecipients', savesNothing: true, send, onDone: add });

  const selectFromCircle = (isStructure: boolean, none: string, onChosen: (users: User[]) => void) => {
    const offered = candidates.value?.filter(
      ({ Id, IsPersonneMorale }) => Boolean(IsPersonneMorale) === isStructure && !isUserAdded(entries, Id),
    );
    if (offered?.length) pickAmongUsers(offered, onChosen);
    else showToast(offered ? `${none} supplémentaire n'est sélectionnable depuis le cercle de soin.` : NOT_LOADED);
  };

  const buttons: FabEntry[] = [
    {
      text: 'Ajouter une structure',
      iconName: 'users',
      onPressFunction: () =>
        selectFromCircle(true, 'Aucune structure', (chosen) => void addPicked(() => pickStructures(chosen))),
    },
    {
      text: "Ajouter un professionnel via l'annuaire",
      iconName: 'user-md',
      onPressFunction: () =>
        pickFromDirectory({
          among: 'professionnels',
          isLeftOut: ({ Id }) => isUserAdded(entries, Id),
          onChosen: addPicked,
        }),
    },
    {
      text: 'Ajouter un professionnel',
      iconName: 'user-md',
      onPressFunction: () => selectFromCircle(false, 'Aucun professionnel', add),
    },
  ];

  return (
    <View style={fill}>
      {candidates.status === 'failed' && <RetryNotice text={NOT_LOADED} onRetry={candidates.reload} />}
      <MemberList entries={entries} onChange={setEntries} buttons={buttons} />
      <BlockScreenWithLoaderComponent isLoading={candidates.status === 'loading' && !candidates.isOffline} />
    </View>
  );
}
