import { fireEvent, screen } from '@testing-library/react-native';

import { ProfilContactEditPhoneScreen } from '@/nimbra/account/contacts/ProfilContactEditPhoneScreen';
import { EditEventScreen } from '@/nimbra/agenda/EditEventScreen';
import { PopupEditHabilitationScreen } from '@/nimbra/careCircle/PopupEditHabilitationScreen';
import { QuestionnaireLineComponent } from '@/nimbra/forms/QuestionnaireLineComponent';
import { ChangeAdressScreen } from '@/nimbra/identity/contacts/ChangeAdressScreen';
import { ChangePhoneScreen } from '@/nimbra/identity/contacts/ChangePhoneScreen';
import { ChangePatientInformationsScreen } from '@/nimbra/identity/edit/ChangePatientInformationsScreen';
import { PatientStatusDetailScreen } from '@/nimbra/status/PatientStatusDetailScreen';
import { backEnd } from '../backEnd';
import { DEATH } from './identity';
import { openPlace } from './openPlace';
import type { SendingPlace } from './place';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const PHONE = { Id: 5, Number: '0639980001', Type: 'Mobile' };
const ADDRESS = { Id: 6, City: 'Grelot' };
const phones = [{ ...PHONE, IsMain: true }, { Id: 7 }];
const addresses = [{ ...ADDRESS, IsAdministrativeAddress: true }, { Id: 8 }];
const ENTRY = { Id: 9, Name: 'Dr Lys', IsHabilite: true };
const FORM = { Id: 10, PatientId: 1, Label: 'Bilan' };
const STRUCTURE = { Id: 12, DisplayName: 'Réseau' };
const EVENT = { Id: 11, DateDebut: '2030-04-03T10:00:00Z', DateFin: '2030-04-03T10:30:00Z' };
const VERIFIED = { Id: 1, IsIDCardValidated: true, IDCardType: 'PASSEPORT', IdentityCardFileKey: 'former' };

const FormLine = () => <QuestionnaireLineComponent type={FORM} />;

/** Decisions that were right for what their screen showed, and that a colleague's change has made wrong. */
const places: SendingPlace[] = [
  {
    place: 'the main phone of a patient, who had only one',
    sentTo: 'DeletePatientPhone',
    Screen: ChangePhoneScreen,
    params: { modify: true, phone: PHONE, isSingle: true },
    answers: { GetPatientSearchByPatientId: () => ({ Id: 1, Phones: phones }) },
    change: [],
    save: 'deletePhone',
  },
  {
    place: 'the main address of a patient, who had only one',
    sentTo: 'DeletePatientAddress',
    Screen: ChangeAdressScreen,
    params: { modify: true, adress: ADDRESS, isSingle: true },
    answers: { GetPatientAddressesByPatientId: () => addresses },
    change: [],
    save: 'deleteAddress',
  },
  {
    place: 'the main phone of the account, which had only one',
    sentTo: 'DeleteUserPhone',
    Screen: ProfilContactEditPhoneScreen,
    params: { phone: PHONE, phonesLength: 1 },
    answers: { GetUserPhonesByUserId: () => phones },
    change: [],
    save: 'deleteUserPhone',
  },
  {
    place: 'the number that a colleague has just corrected',
    sentTo: 'DeletePatientPhone',
    Screen: ChangePhoneScreen,
    params: { modify: true, phone: PHONE, isSingle: true },
    answers: { GetPatientSearchByPatientId: () => ({ Id: 1, Phones: [PHONE] }) },
    change: () => {
      const corrected = { ...PHONE, Number: '0639980099' };
      backEnd.answers.GetPatientSearchByPatientId = () => ({ Id: 1, Phones: [corrected] });
    },
    save: 'deletePhone',
  },
  {
    place: 'an appointment that a colleague has just moved',
    sentTo: 'DeleteEvenement',
    Screen: EditEventScreen,
    params: { event: EVENT },
    answers: { GetEvenementById: () => EVENT },
    change: () => {
      backEnd.answers.GetEvenementById = () => ({ ...EVENT, DateDebut: '2030-04-10T10:00:00Z' });
    },
    save: () => fireEvent.press(screen.getByRole('button', { name: 'Supprimer' })),
  },
  {
    place: 'the verification of an identity with a new document',
    sentTo: 'UpdatePatient',
    Screen: ChangePatientInformationsScreen,
    params: {},
    answers: { GetPatientSearchByPatientId: () => VERIFIED },
    change: () => {
      fireEvent.press(screen.getByLabelText('Validation'));
      backEnd.answers.GetPatientSearchByPatientId = () => ({ ...VERIFIED, IdentityCardFileKey: 'new' });
    },
    save: () => fireEvent.press(screen.getByLabelText('Annuler la vérification')),
  },
  {
    place: 'the first status that a colleague has given for their structure',
    sentTo: 'CreateAndUpdatePatientStatus',
    Screen: PatientStatusDetailScreen,
    params: { status: { Id: null, AffectedUser: STRUCTURE } },
    answers: {
      GetAllEnabledPatientStatusTypes: () => [{ Id: 2, Code: 'ACTIF', Label: 'Actif' }],
      GetStructuresWithoutPatientStatus: () => [],
    },
    change: () => {
      const [date] = screen.UNSAFE_getAllByProps({ title: 'Date de statut *' });
      (date.props as { onChange: (date: Date) => void }).onChange(new Date());
      const [type] = screen.UNSAFE_getAllByProps({ label: 'Type de statut *' });
      (type.props as { returnSelected: (id: number) => void }).returnSelected(2);
    },
    save: 'sendData',
  },
  {
    place: 'the patient’s refusal of a professional who is removed from the care circle',
    sentTo: 'DeletePatientHabilitation',
    Screen: PopupEditHabilitationScreen,
    params: { habilitation: ENTRY, listHab: [ENTRY] },
    answers: { HabilitationsForPatient: () => [ENTRY] },
    change: () => {
      backEnd.answers.HabilitationsForPatient = () => [{ ...ENTRY, IsHabilite: false, IsRejected: true }];
    },
    save: 'deleteHabilitation',
  },
  {
    place: 'a colleague’s answers in a form that was blank',
    sentTo: 'DeletePatientStep',
    Screen: FormLine,
    params: {},
    answers: { GetPatientSteps: () => [{ ...FORM, LastUpdateDate: '2030-04-03T10:00:00' }] },
    change: () => fireEvent.press(screen.getByLabelText(/^Bilan/)),
    save: () => fireEvent.press(screen.getByLabelText('Supprimer')),
  },
  {
    ...DEATH,
    place: 'a colleague’s declaration of a death',
    answers: { GetPatientSearchByPatientId: () => ({ Id: 1, DeathDate: '2025-04-03T00:00:00' }) },
  },
];

test.each(places.map((place) => [place.place, place] as const))('%s stays', async (_, place) => {
  const { change, press, confirm, event } = await openPlace(place);
  await change();
  await press();
  await confirm();
  expect(event().toastErrorMessage).toMatch(/^Vous ne pouvez pas supprimer| vient d/);
  expect(backEnd.names()).not.toContain(place.sentTo);
});
