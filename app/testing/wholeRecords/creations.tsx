import { fireEvent, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';

import { InvitationColleagueScreen } from '@/annuaire/invitation/InvitationColleagueScreen';
import { NavigationService } from '@/core/navigation/NavigationService';
import { ProfilContactEditAddressScreen } from '@/nimbra/account/contacts/ProfilContactEditAddressScreen';
import { ProfilContactEditPhoneScreen } from '@/nimbra/account/contacts/ProfilContactEditPhoneScreen';
import { NewEventScreen } from '@/nimbra/agenda/NewEventScreen';
import { AddManuallyUsersScreens } from '@/nimbra/careCircle/AddManuallyUsersScreens';
import { AddDocumentScreen } from '@/nimbra/documents/AddDocumentScreen';
import { FileButtons } from '@/nimbra/documents/FileButtons';
import { AddFormScreen } from '@/nimbra/forms/AddFormScreen';
import { AddHospitalizationsScreen } from '@/nimbra/hospitalizations/AddHospitalizationsScreen';
import { ChangeAdressScreen } from '@/nimbra/identity/contacts/ChangeAdressScreen';
import { ChangePhoneScreen } from '@/nimbra/identity/contacts/ChangePhoneScreen';
import { AddNotecreen } from '@/nimbra/news/AddNotecreen';
import { AddManuallyOrganizationScreen } from '@/nimbra/organization/AddManuallyOrganizationScreen';
import { PatientStatusDetailScreen } from '@/nimbra/status/PatientStatusDetailScreen';
import { AddTaskScreen } from '@/nimbra/tasks/AddTaskScreen';
import { UserGroupEditScreen } from '@/nimbra/userGroups/UserGroupEditScreen';
import { WorkListEditScreen } from '@/nimbra/workLists/WorkListEditScreen';
import type { SendingPlace } from './place';

const type = (field: string, text: string) => () => fireEvent.changeText(screen.getByLabelText(field), text);

/** Hands a value to a control that opens something of the device, in place of what the person would choose there. */
const give = (control: Record<string, string> | ComponentType<never>, handler: string, value: unknown) => () => {
  const [found] =
    typeof control === 'function'
      ? screen.UNSAFE_getAllByType(control as ComponentType)
      : screen.UNSAFE_getAllByProps(control);
  (found.props as Record<string, (given: unknown) => void>)[handler](value);
};

/** Presses something that opens another screen, and hands back there what the person would choose. */
const chooseIn = (label: string, handler: string, value: unknown) => () => {
  const layOver = jest.spyOn(NavigationService, 'layOver').mockReturnValue();
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
  fireEvent.press(screen.getByLabelText(label));
  const params = layOver.mock.lastCall?.[1] ?? (navigate.mock.lastCall?.[0] as { params: object }).params;
  (params as unknown as Record<string, (given: unknown) => void>)[handler](value);
  layOver.mockRestore();
  navigate.mockRestore();
};

const FILE = { name: 'a.pdf', type: 'application/pdf', data: 'QQ==' };
const THEME = { Id: 1, Label: 'Diabète', StepTypes: [{ Id: 2, Label: 'Suivi', IsMobile: true }] };
const answers = { GetUserById: () => ({ Id: 7, FullName: 'Dr Brume' }) };

/** The places where a press makes a new record, or reaches somebody anew. */
export const creations: SendingPlace[] = [
  {
    place: 'a note',
    sentTo: 'CreatePatientNewsCahierLiaison',
    Screen: AddNotecreen,
    params: {},
    answers,
    change: type('Note personnalisée', 'TA < 10'),
    save: 'validate',
  },
  {
    place: 'a task',
    sentTo: 'CreatePatientStepAlert',
    Screen: AddTaskScreen,
    params: {},
    save: 'validateTask',
    answers: { ...answers, GetPatientStepAlertTypeByType: () => [{ Id: 2, Type: 2, Label: 'Commande' }] },
    change: [type('Titre', 'Pansement'), give({ label: 'Type de tâche' }, 'returnSelected', 2)],
  },
  {
    place: 'an event',
    sentTo: 'CreateEvent',
    Screen: NewEventScreen,
    params: {},
    save: 'createEvent',
    answers: {
      ...answers,
      GetAllActiveEvenementTypes: () => [{ Code: 'RDV', DureeParDefaut: '30', CanBeCreatedInPast: true }],
    },
    change: [
      give({ label: "Type d'événement" }, 'returnSelected', 'RDV'),
      type("Titre de l'événement", 'Premier rendez-vous'),
    ],
  },
  {
    place: 'a hospital stay',
    sentTo: 'CreatePatientHospitalization',
    Screen: AddHospitalizationsScreen,
    params: {},
    answers,
    save: 'validate',
    change: [
      type('Commentaire', 'Chute'),
      give({ title: 'Date de début *' }, 'onChange', new Date()),
      chooseIn('Structure manuelle', 'setOrga', { Id: 3, Label: 'Trois-Lunes' }),
    ],
  },
  {
    place: 'a document',
    sentTo: 'CreateAttachment',
    Screen: AddDocumentScreen,
    params: {},
    answers,
    change: [type('Libellé *', 'Bilan'), give(FileButtons, 'onDocLoaded', FILE)],
    save: 'validate',
  },
  {
    place: 'a form',
    sentTo: 'CreatePatientStep',
    Screen: AddFormScreen,
    params: {},
    save: 'createForm',
    answers: { GetMainMedicalThemesForPatient: () => [THEME], GetPatientSteps: () => [] },
    change: chooseIn('Diabète', 'validateFunction', THEME.StepTypes),
  },
  {
    place: 'a status',
    sentTo: 'CreateAndUpdatePatientStatus',
    Screen: PatientStatusDetailScreen,
    params: { status: { AffectedUser: { Id: 10, DisplayName: 'Réseau' } } },
    answers: { GetAllEnabledPatientStatusTypes: () => [{ Id: 2, Code: 'ACTIF', Label: 'Actif' }] },
    change: [
      give({ title: 'Date de statut *' }, 'onChange', new Date()),
      give({ label: 'Type de statut *' }, 'returnSelected', 2),
      type('Commentaire', 'À revoir'),
    ],
    save: 'sendData',
  },
  {
    place: 'a person of the care circle',
    sentTo: 'CreatePatientFreeUserHabilitation',
    params: {},
    answers,
    Screen: AddManuallyUsersScreens,
    save: 'sendData',
    change: [type('Nom*', 'Roc'), type('Prénom*', 'Ida')],
  },
  {
    place: 'an organisation of the care circle',
    sentTo: 'CreatePatientFreeOrganizationHabilitation',
    answers,
    Screen: AddManuallyOrganizationScreen,
    params: { mode: 'HABILITATIONS' },
    change: type('Libellé', 'Portage'),
    save: 'sendData',
  },
  {
    place: 'a work list',
    sentTo: 'CreateWorkList',
    Screen: WorkListEditScreen,
    params: {},
    answers,
    change: type('Nom de la liste *', 'Tournée'),
    save: 'sendData',
  },
  {
    place: 'a favourite group',
    sentTo: 'CreateUserGroup',
    Screen: UserGroupEditScreen,
    params: {},
    answers,
    change: type('Nom du groupe *', 'Secteur nord'),
    save: 'createUserGroup',
  },
  {
    place: 'a phone of the account',
    sentTo: 'CreateUserPhone',
    Screen: ProfilContactEditPhoneScreen,
    answers,
    params: {},
    change: type('Numéro', '0639980102'),
    save: 'createOrUpdateUserPhone',
  },
  {
    place: 'an address of the account',
    sentTo: 'CreateUserAddress',
    params: {},
    answers,
    Screen: ProfilContactEditAddressScreen,
    change: type('Commentaire', 'Au fond'),
    save: 'validateAddress',
  },
  {
    place: 'a phone of a patient',
    sentTo: 'CreatePatientPhone',
    Screen: ChangePhoneScreen,
    answers,
    params: { phone: { Type: 'Mobile', Number: '' } },
    change: type('Numéro', '0639980001'),
    save: 'validatePhone',
  },
  {
    place: 'an address of a patient',
    sentTo: 'CreatePatientAddress',
    Screen: ChangeAdressScreen,
    answers,
    params: {},
    change: type('Commentaire', 'Sonner deux fois'),
    save: 'validateAddress',
  },
  {
    place: 'an invitation',
    sentTo: 'SendInvitationConfrere',
    Screen: InvitationColleagueScreen,
    params: {},
    answers,
    change: [type('Prénom et nom', 'Ida Roc'), type('Adresse email', 'ida@soins.example')],
    save: () => fireEvent.press(screen.getByLabelText("Envoyer l'invitation")),
  },
];
