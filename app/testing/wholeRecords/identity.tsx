/*
 * Sets up tests that change a patient's identity, phone or address, or declare a death. An entry
 * names the screen to open, the server's answers, the steps a person takes and the values that the
 * request must then hold. Phone and address get an older record through the route and a newer one
 * from the server, whereas the identity entries have empty route parameters and so start from the
 * server's patient alone. The death is exported on its own and stays out of the list, because it
 * has no `kept` or `changed` values to compare.
 */
import { fireEvent, screen } from '@testing-library/react-native';

import { ChangeAdressScreen } from '@/nimbra/identity/contacts/ChangeAdressScreen';
import { ChangePhoneScreen } from '@/nimbra/identity/contacts/ChangePhoneScreen';
import { ReportDeathScreen } from '@/nimbra/identity/death/ReportDeathScreen';
import { ChangePatientInformationsScreen } from '@/nimbra/identity/edit/ChangePatientInformationsScreen';
import type { Place, SendingPlace } from './place';

const PHONE = { Id: 5, Number: '0639980001', Type: 'Mobile', Indicatif: '' };
const ADDRESS = {
  Id: 6,
  Address1: '3 rue de l’Orme',
  City: 'Grelot',
  ZipCode: '00901',
  CodeInsee: '00901',
  Comment: '',
};

/**
 * The patient as the server holds him. Expected values such as the e-mail are taken from here, so
 * a field that the form drops or rewrites on its way to the request makes a test fail.
 */
const PATIENT = {
  Id: 1,
  BirthLastName: 'PLI',
  BirthFirstName: 'Zoe',
  BirthDate: '1980-03-05T00:00:00',
  Sex: 'F',
  BirthCountry: 'PORTUGAL',
  BirthCodeInsee: '99139',
  Email: 'zoe@courriel.example',
  FirstName: 'Zoe',
  // Another application stored signs that the form refuses.
  LastName: 'L’HÉRITIER  2',
  IsIDCardValidated: true,
  IDCardType: 'PASSEPORT',
};
/**
 * Spread after PATIENT to make a consent that is already withdrawn. An edit of something else must
 * send back the `false` and its reason, and not give the consent again.
 */
const WITHDRAWN = { IsConsenting: false, ConsentRepresentative: '', ConsentDeletionReason: 'À sa demande' };
const GIVEN = { IsConsenting: true, ConsentRepresentative: 'Patient' };

/**
 * Returns a function instead of pressing at once: the label is looked up only when the step runs,
 * after the step before it has drawn the control.
 */
const press = (label: string) => () => fireEvent.press(screen.getByLabelText(label));

const identity = { sentTo: 'UpdatePatient', Screen: ChangePatientInformationsScreen, params: {} };

export const DEATH: SendingPlace = {
  place: 'a death',
  sentTo: 'ReportPatientDeath',
  Screen: ReportDeathScreen,
  params: {},
  answers: { GetPatientSearchByPatientId: () => ({ Id: 1 }) },
  change: () => {
    // Several elements can carry this title, as a component may hand it down to its children. The
    // first one found is the outermost.
    const [date] = screen.UNSAFE_getAllByProps({ title: 'Date de décès *' });
    // Calls the field's handler directly with the current time, so the test needs no date picker.
    (date.props as { onChange: (date: Date) => void }).onChange(new Date());
  },
  save: 'declareDeceased',
};

export const identityPlaces: Place[] = [
  {
    ...identity,
    place: 'the identity of a patient who has withdrawn his consent',
    answers: { GetPatientSearchByPatientId: () => ({ ...PATIENT, ...WITHDRAWN }) },
    // Only this name is typed. The stored last name, with its digit and double space, must still
    // leave unchanged and must not block the save.
    change: () => fireEvent.changeText(screen.getByLabelText('Prénom utilisé'), 'Lou'),
    save: 'validateInfos',
    kept: {
      email: PATIENT.Email,
      lastName: PATIENT.LastName,
      isConsenting: false,
      consentRepresentative: '',
      consentDeletionReason: 'À sa demande',
      isIDCardValidated: true,
    },
    changed: { firstName: 'Lou' },
    stored: { Id: 1, FirstName: 'Lou' },
  },
  {
    ...identity,
    place: 'the withdrawal of the consent',
    answers: { GetPatientSearchByPatientId: () => ({ ...PATIENT, ...GIVEN }) },
    change: [
      press('Validation'),
      press('Annuler le consentement'),
      () => fireEvent.changeText(screen.getByLabelText("Raison de l'annulation *"), 'À sa demande'),
    ],
    save: press('Confirmer'),
    kept: { email: PATIENT.Email, isIDCardValidated: true },
    changed: { isConsenting: false, consentRepresentative: '', consentDeletionReason: 'À sa demande' },
    isImmediate: true,
  },
  {
    ...identity,
    place: 'the verification of an identity',
    answers: { GetPatientSearchByPatientId: () => ({ ...PATIENT, ...WITHDRAWN }) },
    change: press('Validation'),
    save: press('Annuler la vérification'),
    kept: { email: PATIENT.Email, isConsenting: false },
    changed: { isIDCardValidated: false, IDCardType: '', identityCardFileKey: null },
    isImmediate: true,
  },
  {
    place: 'a phone of a patient',
    sentTo: 'UpdatePatientPhone',
    Screen: ChangePhoneScreen,
    params: { modify: true, phone: PHONE },
    answers: { GetPatientSearchByPatientId: () => ({ ...PATIENT, Phones: [{ ...PHONE, Type: 'Bureau' }] }) },
    // The number goes from `0639980001` to `0639980002`, while the type must be the server's
    // `Bureau` and not the `Mobile` of the route.
    change: () => fireEvent.changeText(screen.getByLabelText('Numéro'), '0639980002'),
    save: 'validatePhone',
    kept: { phoneId: 5, type: 'Bureau' },
    changed: { number: '0639980002' },
    stored: { Id: 5, Number: '0639980002' },
  },
  {
    place: 'an address of a patient',
    sentTo: 'UpdatePatientAddress',
    Screen: ChangeAdressScreen,
    params: { modify: true, adress: ADDRESS },
    answers: {
      // Three fields differ from the ADDRESS in the route. A request with `Grelot` and `00901`
      // would undo what the colleague saved.
      GetPatientAddressesByPatientId: () => [{ ...ADDRESS, City: 'Valbrume', ZipCode: '00100', CodeInsee: '00110' }],
    },
    change: () => fireEvent.changeText(screen.getByLabelText('Commentaire'), 'Sonner deux fois'),
    save: 'validateAddress',
    kept: { addId: 6, address1: '3 rue de l’Orme', city: 'Valbrume', zipcode: '00100', codeInsee: '00110' },
    changed: { comment: 'Sonner deux fois' },
    stored: { Id: 6, Comment: 'Sonner deux fois' },
  },
];
