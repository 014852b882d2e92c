import { act, renderHook } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { backEnd } from '@/testing/backEnd';
import { settle, startConnected } from '@/testing/startStore';
import type { Patient } from '../../services/PatientService.types';
import { useEditedIdentity } from './useEditedIdentity';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const PATIENT: Patient = {
  Id: 1,
  BirthLastName: 'PLI',
  BirthFirstName: 'ZOE',
  BirthDate: '1980-03-05T00:00:00',
  Sex: 'F',
  BirthCountry: 'PORTUGAL',
  BirthCodeInsee: '99139',
  IsConsenting: true,
  ConsentRepresentative: 'Patient',
};
const VERIFIED = { IsIDCardValidated: true, IDCardType: 'PASSEPORT' };
const CORRECTED = { BirthLastName: 'PLIE' };

/** Edits a patient whom a colleague changes before the save. Gives what came of the first save and of the second. */
async function save(own: object, theirs: object) {
  const store = startConnected();
  const wrapper = ({ children }: { children: React.ReactNode }) => <Provider store={store}>{children}</Provider>;
  backEnd.answers = { GetPatientSearchByPatientId: () => PATIENT };
  const { result } = renderHook(() => useEditedIdentity(PATIENT), { wrapper });
  await act(() => settle());
  act(() => result.current.form.change(own));
  backEnd.answers = { GetPatientSearchByPatientId: () => ({ ...PATIENT, ...theirs }) };
  const press = () => act(() => result.current.save(async () => 'sent').catch(({ message }: Error) => message));
  return [await press(), await press()];
}

test.each([
  ['corrected while a colleague verified the old one', CORRECTED, VERIFIED, /vient d’être vérifiée/],
  ['verified while a colleague corrected it', VERIFIED, CORRECTED, /vient d’être modifiée/],
  ['corrected and verified by one person', { ...CORRECTED, ...VERIFIED }, {}, /^sent$/],
  [
    'verified by a colleague while the e-mail address was changed',
    { Email: 'zoe@courriel.example' },
    VERIFIED,
    /^sent$/,
  ],
])('an identity that was %s', async (_, own, theirs, first) => {
  expect(await save(own, theirs)).toEqual([expect.stringMatching(first), 'sent']);
});
