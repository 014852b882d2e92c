import { fireEvent, screen } from '@testing-library/react-native';

import { getContactItems } from '@/annuaire/invitation/invitation.rules';
import { getListePatientsParMotsClefs } from '@/annuaire/patients/fileActiveActions';
import { openPicker } from '@/annuaire/picker/pickerActions';
import { setSearchResult } from '@/annuaire/search/searchActions';
import { setSearchWhoText } from '@/annuaire/search/searchSlice';
import { setWhoPropositions } from '@/annuaire/search/suggestionActions';
import { EnterCodeOtpStepScreen } from '@/auth/vorne/EnterCodeOtpStepScreen';
import { LoginStepScreen } from '@/auth/vorne/LoginStepScreen';
import { store } from '@/core/store/storeReference';
import { SaisiePatientNIR } from '@/messagerie/creation/SaisiePatientNIR';
import { filterNodes } from '@/messagerie/typePiece/typePiece.rules';
import { matchCountries } from '@/nimbra/identity/fields/places.rules';
import { checkValidPatientName, readIdentity } from '@/nimbra/patient/identityValidation.rules';
import { CreatePatientService } from '@/nimbra/services/CreatePatientService';
import { AnnuaireService } from '@/nimbra/services/AnnuaireService';
import { searchProfessionnelsAsUsersByCriterias } from '@/nimbra/services/annuaireSearches';
import { FormService } from '@/nimbra/services/FormService';
import { PatientService } from '@/nimbra/services/PatientService';
import { SearchService } from '@/nimbra/services/SearchService';
import { isGroupMatch } from '@/nimbra/userGroups/userGroup.rules';
import { isListMatch, isPatientMatch } from '@/nimbra/workLists/workList.rules';
import { InputComponent } from '@/ui/fields/InputComponent';
import { readText } from '@/ui/list/criterias';
import { backEnd } from './backEnd';
import { renderWithStore } from './renderWithStore';
import { settle, startConnected } from './startStore';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));
jest.mock('@/auth/pin/useGoOnOncePaired', () => ({ useGoOnOncePaired: () => undefined }));

/** Names as phones type them or as they are pasted, and as they were meant. */
const NAMES = [
  ['D’ALMEIDA', "D'ALMEIDA"],
  ['ORVAULT ', 'ORVAULT'],
  ['\u2066ORVAULT\u200b\u2069', 'ORVAULT'],
  ['LE\u202f GALL', 'LE GALL'],
  ['JEAN\u2011MARIE', 'JEAN-MARIE'],
  ['He\u0301le\u0300ne', 'Hélène'],
];

const [patients, identities] = [new PatientService(), new CreatePatientService()];
const annuaire = new AnnuaireService();

const SEARCHES: Record<string, (text: string) => unknown> = {
  'the patient list': (name) => patients.searchPatients({ name }),
  'its next pages': (name) => patients.searchPatientsMobile({ name }),
  'its filters': (text) => patients.searchPatients({ lastName: text, firstName: text, professionalName: text }),
  'a saved filter': (text) =>
    new SearchService().CreateFilter(null, { lastName: text, firstName: text, professionalName: text }),
  'a search in all names': (text) => patients.searchPatientByName(text),
  'the search for close identities': (text) => identities.SearchPatientsForVigilance(text, text, '1980-03-05', 'F', ''),
  'the extended search': (text) =>
    identities.SearchExtendedSearchPatients(
      { BirthLastName: text, BirthFirstName: text, CityOfResidence: text },
      false,
    ),
  'the communes': (text) => identities.GetMatchedCities(text),
  'the regional directory': (data) => searchProfessionnelsAsUsersByCriterias([{ type: 'input', value: 'nom', data }]),
  'the professionals of a form': (nomPrenom) => annuaire.SearchProfessionnelsAsUsersByCriterias({ nomPrenom }),
  'the structures of a form': (villeOuCP) => annuaire.SearchStructuresAsOrganizationsByCriterias({ villeOuCP }),
  'the local structures of a form': (query) => annuaire.PickUserByDisplayNames({ query }),
  'the suggestions of a form': (text) => new FormService().GetData({ method: 'CIM', text }),
  'the criteria of a list': (data) => patients.searchPatientByName(readText({ type: 'input', data })),
  'the patients of messaging': (text) => store.dispatch(getListePatientsParMotsClefs(text)),
  'the suggested colleagues': (text) => store.dispatch(setWhoPropositions(text)),
  'the colleagues': (text) => {
    store.dispatch(setSearchWhoText(text));
    return store.dispatch(setSearchResult());
  },
};

describe.each(NAMES)('%j', (typed, meant) => {
  test.each(Object.entries(SEARCHES))('reaches %s as it was meant', async (_, search) => {
    startConnected();
    store.dispatch(openPicker());
    backEnd.received = [];
    void search(typed);
    await settle();
    const [{ query, body }] = backEnd.received;
    const sent = JSON.stringify([query, body]);
    expect(sent).toContain(meant);
    expect(sent).not.toContain(typed);
  });

  test('finds what the device knows, and is a valid name unless it has accents', () => {
    const found = [
      isGroupMatch({ Name: meant } as never, typed),
      isListMatch({ Title: meant } as never, typed),
      isPatientMatch({ Patient: { LastName: meant } } as never, typed),
      matchCountries([{ Libelle: meant, CodeInsee: '99341' }], typed).length === 1,
      filterNodes([{ id: 1, label: meant }], typed).length === 1,
    ];
    expect(found).toEqual(found.map(() => true));
    expect(checkValidPatientName(typed)).toBe(meant !== 'Hélène');
  });

  test('is saved as it was meant, but stays as it is where it was stored so', () => {
    const typedIdentity = { FirstName: typed, LastName: typed, BirthCountry: 'PORTUGAL', BirthCity: typed };
    expect(readIdentity(typedIdentity, { LastName: typed })).toMatchObject({
      FirstName: meant,
      LastName: typed,
      BirthCity: meant,
    });
  });
});

test('a search without accents finds the name that has some', () => {
  expect(matchCountries([{ Libelle: 'SÉNÉGAL', CodeInsee: '99341' }], 'senegal')).toHaveLength(1);
  expect(isPatientMatch({ Patient: { FirstName: 'Hélène' } } as never, 'helene')).toBe(true);
});

test('copied numbers and codes arrive without blanks and invisible marks', async () => {
  const onChange = jest.fn();
  const nir = '1 84 01 75 001 001\u202f02';
  renderWithStore(
    <>
      <InputComponent title="NIR" kind="number" maxLength={15} onChange={onChange} />
      <SaisiePatientNIR required value="" onChange={onChange} />
      <LoginStepScreen />
      <EnterCodeOtpStepScreen />
    </>,
    startConnected(),
  );
  for (const label of ['NIR', 'INS']) fireEvent.changeText(screen.getByLabelText(label), nir);
  expect(onChange.mock.calls).toEqual([['184017500100102'], ['184017500100102']]);

  const enter = async (label: string, text: string) => {
    fireEvent.changeText(screen.getByLabelText(label), text);
    fireEvent(screen.getByLabelText(label), 'submitEditing');
    await settle();
    return JSON.stringify(backEnd.received.at(-1)?.body);
  };
  expect(await enter('Saisissez votre identifiant', 'dr.brume ')).toContain('"dr.brume"');
  expect(await enter('Saisissez votre code', ' 123\u00a0456\u200b')).toContain('"123456"');

  const phones = [{ number: '\u202a+33\u00a06 39 98 12 34\u202c' }];
  expect(getContactItems([{ id: '1', displayName: 'Anne', phones, emails: null }], true)[0].Data).toBe('+33639981234');
});
