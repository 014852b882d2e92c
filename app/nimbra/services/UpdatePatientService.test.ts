import { backEnd } from '@/testing/backEnd';
import { startStore } from '@/testing/startStore';
import { UpdatePatientService } from './UpdatePatientService';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const service = new UpdatePatientService();
const phone = { Id: 4, Number: '0639980001', Type: 'Mobile' };
const line = { number: '0639980001', type: 'Mobile' };

test.each([
  [
    'UpdatePatient',
    { patientId: 7, sexe: 'F', birthDateStr: '1980-03-05', IDCardType: 'CNI' },
    () =>
      service.updatePatient({ Id: 7, Sex: 'F', BirthDate: new Date(1980, 2, 5), IDCardType: 'CNI', Phones: [phone] }),
  ],
  ['UpdatePatient', { patientId: 7, birthDateStr: null }, () => service.updatePatient({ Id: 7 })],
  [
    'CreatePatientPhone',
    { patientId: 7, indicatif: null, ...line },
    () => service.createPhone(7, phone.Number, 'Mobile'),
  ],
  [
    'UpdatePatientPhone',
    { phoneId: 4, indicatif: null, ...line },
    () => service.editPhone({ ...phone, Indicatif: '' }),
  ],
  [
    'UpdatePatientPhone',
    { phoneId: 4, indicatif: '33', ...line },
    () => service.editPhone({ ...phone, Indicatif: '33' }),
  ],
  ['DeletePatientPhone', { phoneId: 4 }, () => service.deletePhone(4)],
  ['UpdatePatientPhoneIsPrivate', { PatientPhoneId: 4, IsPrivate: true }, () => service.changePrivatePhone(4, true)],
])('%s is sent %j', async (name, body, call) => {
  startStore();
  backEnd.reset();
  await call();
  expect(backEnd.received.map((one) => [one.name, one.body])).toEqual([[name, body]]);
});
