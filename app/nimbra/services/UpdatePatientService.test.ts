import { backEnd } from '@/testing/backEnd';
import { startStore } from '@/testing/startStore';
import { UpdatePatientService } from './UpdatePatientService';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const service = new UpdatePatientService();

// Values from the forms that are no plain texts, such as chosen dates.
test.each([
  [
    'UpdatePatient',
    { patientId: 7, birthDateStr: '1980-03-05' },
    () => service.updatePatient({ Id: 7, BirthDate: new Date(1980, 2, 5) }),
  ],
  ['UpdatePatient', { patientId: 7, birthDateStr: null }, () => service.updatePatient({ Id: 7 })],
  [
    'UpdatePatientPhone',
    { phoneId: 4, indicatif: null, number: '0639980001', type: 'Mobile' },
    () => service.editPhone({ Id: 4, Number: '0639980001', Type: 'Mobile', Indicatif: '' }),
  ],
])('%s is sent %j', async (name, body, call) => {
  startStore();
  backEnd.reset();
  await call();
  expect(backEnd.received.map((one) => [one.name, one.body])).toEqual([[name, body]]);
});
