import { getServerMessage } from '@/core/answers';
import {
  _isInvitationFromBackend,
  getInvitationLinkMessage,
  getInvitationLinkSubject,
  getOrganisationLabel,
  isExternalStructureInSearch,
  isLocalStructureInSearch,
} from '@/core/config/featureSwitchboard';
import { isSameGiven, isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { Target } from '@/core/navigation/routes';
import { closeHabilitationsLines } from '@/core/store/eventSlice';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import type { AppThunk } from '@/core/store/storeReference';
import { alert } from '@/platform/alert';
import { shareText } from '@/platform/share';
import type { FabEntry } from '@/ui/fab/DialEntry';
import { FABComponent } from '@/ui/fab/FABComponent';
import { type DirectoryChoice, type DirectoryMenu, toDirectoryMenu } from '../directory/pickFromDirectory';
import { type PatientSubmit, usePatientSubmit } from '../patient/useOpenPatient';
import { HabilitationService } from '../services/HabilitationService';
import type { Habilitation } from '../services/HabilitationService.types';
import { useGroupPick } from '../userGroups/useGroupPick';
import { holdsProfessionnel, isOfRecord } from './circle.rules';

const CHECK_CIRCLE = 'Le serveur n’a pas répondu. Veuillez vérifier dans le cercle de soins qui a été ajouté.';

const open = (target: Target) => () => NavigationService.navigate(target);

/**
 * Adds people to the care circle one after the other, and stops at the first failure. If one person
 * was added, his editor opens.
 */
const addToCircle =
  (choices: readonly DirectoryChoice[], submit: PatientSubmit): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const { idTechPsIdentifie: account } = getState().userConnectionInfos;
    const added: Habilitation[] = [];
    const addAll = async (patientId: number) => {
      for (const { pick } of choices) {
        const { Id } = await pick(account);
        added.push((await new HabilitationService().CreatePatientUserHabilitation(patientId, Id, account)).data);
      }
      return added;
    };

    return submit({
      name: 'addToCircle',
      creates: choices.map(({ name }) => name).join(),
      refreshes: 'habilitationsRefresh',
      send: addAll,
      failure: (error) => {
        const names = choices.slice(added.length).map(({ name }) => name);
        return `Échec de l’ajout au cercle de soins : ${names.join(', ')}. ${getServerMessage(error) ?? ''}`.trim();
      },
      unanswered: choices.length > 1 ? CHECK_CIRCLE : undefined,
      onDone: ([habilitation, second]) => {
        if (!habilitation?.Id || second || NavigationService.getCurrentRoute() !== 'ChangeHabilitations') return;
        const listHab = getState().patient.patientHabilitations;
        NavigationService.navigate({ name: 'PopupEditHabilitation', params: { habilitation, listHab } });
      },
    });
  };

function invite(): void {
  if (_isInvitationFromBackend()) return NavigationService.push({ name: 'InvitationColleague' });
  shareText({ title: getInvitationLinkSubject(), message: getInvitationLinkMessage() ?? '' }).catch((error: unknown) =>
    alert(error instanceof Error ? error.message : String(error)),
  );
}

/** The button with the ways to add somebody to the care circle, the lowest first. */
export function ChangeHabilitationsFABComponent({ circle }: { circle: Habilitation[] }) {
  const dispatch = useCommonDispatch();
  const closing = useCommonSelector(({ event }) => event.closeHabilitationsLines);
  const { submit } = usePatientSubmit();
  const pickGroup = useGroupPick((userGroupMembers) =>
    NavigationService.navigate({ name: 'AddUserGroup', params: { userGroupMembers } }),
  );

  // Who holds a module of the record has an entry for it, and may still join the circle itself.
  const members = circle.filter(isOfRecord);

  const label = getOrganisationLabel();
  const search = (...menu: DirectoryMenu) =>
    toDirectoryMenu(menu, (_pick, choices) => dispatch(addToCircle(choices, submit)));

  const additions: FabEntry[] = [
    ...search({
      text: "Ajouter un professionnel via l'annuaire",
      among: 'professionnels',
      multiselect: false,
      isLeftOut: (hit) => holdsProfessionnel(members, hit),
    }),
    {
      iconName: 'user-md',
      text: 'Ajouter un professionnel ou un aidant manuellement',
      onPressFunction: open({ name: 'AddManuallyUser', params: { habilitations: circle } }),
    },
    ...search(
      isExternalStructureInSearch() && {
        text: `Ajouter une ${label} via l'annuaire`,
        among: 'structures',
        isLeftOut: ({ FunctionalId }) => members.some(({ User }) => isSameGiven(FunctionalId, User?.FunctionalId)),
      },
      isLocalStructureInSearch() && {
        text: `Ajouter une ${label} via une recherche locale`,
        among: 'structuresLocales',
        multiselect: false,
        isLeftOut: ({ Id }) => members.some(({ UserId }) => isSameId(Id, UserId)),
      },
    ),
    {
      iconName: 'hospital',
      text: `Ajouter une ${label} manuellement`,
      onPressFunction: open({ name: 'AddManuallyOrganization', params: { mode: 'HABILITATIONS' } }),
    },
    { iconName: 'users', text: 'Ajouter un groupe', onPressFunction: pickGroup },
  ];
  const foldingLines = (entry: FabEntry): FabEntry => ({
    ...entry,
    onPressFunction: () => {
      dispatch(closeHabilitationsLines(!closing));
      entry.onPressFunction();
    },
  });

  return (
    <FABComponent
      buttons={[
        ...additions.map(foldingLines),
        { iconName: 'envelope', text: "Inviter un confrère à utiliser l'application", onPressFunction: invite },
      ]}
    />
  );
}
