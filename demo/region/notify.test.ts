/** @jest-environment node */
import { ENDPOINTS, type EndpointKey } from '@/core/config/endpoints';
import type { PushMessage } from '@/platform/push/types';
import { knownDossier } from './coordination/dossiers';
import { EVENT_TYPES } from './coordination/eventTypes';
import { NOTE_CATEGORIES } from './coordination/noteCategories';
import { daysFromNow } from './coordination/records';
import { staysOf } from './coordination/stays';
import { COMPTES } from './seed/accounts';
import { call, openTestRegion, type TestRegion } from './testing/testRegion';

const edition = 'KESTRAL';

let region: TestRegion;
/**
 * Holds one entry per push sent, in sending order. Tests of who was notified read the phone part,
 * and tests of what was said read the data.
 */
const received: [phone: string, data: PushMessage['data']][] = [];

beforeAll(async () => {
  region = await openTestRegion({ messages: 5 });
  // Takes the place of the phones. The region's notify calls fetch before it awaits anything, so a
  // push is recorded in the same turn as the notifyAll that causes it, although notifyAll waits
  // for no result. Without ok, notify would not count the phone as reached.
  globalThis.fetch = async (address, options) => {
    received.push([String(address).split('/')[3], (JSON.parse(String(options?.body)) as PushMessage).data]);
    return { ok: true } as Response;
  };
});
afterAll(() => region.close());

test('a note, a stay, a task and an event reach those concerned, and neither their author nor others', async () => {
  const { medecin, infirmiere, secretaire } = COMPTES[edition];
  // The order of the accounts numbers the phones: the doctor has telephone-1, the nurse
  // telephone-2 and the secretary telephone-3. The third id isn't needed, but that phone must stay
  // silent.
  const [doctor, nurse] = [medecin, infirmiere, secretaire].map(({ login }, index) => {
    const { idTechPs } = region.people.findLogin(edition, login)!;
    // The address must match the PHONE pattern in notify.ts, or notify skips the device without
    // calling fetch.
    const token = `http://127.0.0.1:1/telephone-${index + 1}/push`;
    region.state.devices.set(login, { uuid: login, idTechPs, model: 'Essai', token });
    return idTechPs;
  });
  const place = { region, edition } as const;
  const patientId = knownDossier(place, 'complet')!.id;
  const pfx = region.certificateOf(doctor);
  // Every request is made as the doctor, who is thus the author of all that follows. The Id comes
  // back as text, as push data hold texts too.
  async function post(key: EndpointKey, body: object): Promise<string> {
    const address = `${region.base(edition, 'endpointVantor')}/${ENDPOINTS[key]}`;
    const answer = await call(address, { pfx, headers: { 'x-claims-idDelegant': doctor }, method: 'POST', body });
    expect(answer.status).toBe(200);
    return String(answer.json().Id);
  }

  const note = { patientId, content: 'Dort mal.', categoryId: NOTE_CATEGORIES.find(({ CanWrite }) => CanWrite)!.Id };
  await post('patient_createPatientNewsCahierLiaison', { ...note, shareStatus: 'Privé' });
  // Differs from the note before only in its sharing. The expected list has a single "dossier"
  // entry for the two.
  await post('patient_createPatientNewsCahierLiaison', { ...note, shareStatus: 'Public' });
  const [start, end] = [daysFromNow(1), daysFromNow(2)];
  const [{ organizationId: freeOrgId }] = staysOf(place).values();
  const stay = await post('patient_createHospitalization', { patientId, startDate: start, endDate: end, freeOrgId });
  // The author is among the receivers on purpose: only the nurse's phone may ring.
  const task = await post('patient_createTask', {
    PatientId: patientId,
    StepAlertTypeId: 1,
    AlertLevel: 0,
    AlertStatus: 0,
    DueDate: end,
    ReceiverDoctors: [doctor, nurse],
  });
  const event = {
    codeEvenementType: EVENT_TYPES.reunion.Code,
    locationType: 'PRESENTIEL',
    dateDebut: start,
    dateFin: end,
    recipientIds: [doctor, nurse],
  };
  await post('calendar_createEvent', { ...event, toNotify: false });
  const eventId = await post('calendar_createEvent', { ...event, toNotify: true });

  // The comparison covers order and length, so one push too many, to telephone-1 or telephone-3
  // for example, fails the test.
  expect(received).toEqual([
    ['telephone-2', { type: 'dossier', patientId: `${patientId}` }],
    ['telephone-2', { type: 'hospitalization', hospitalizationId: stay, patientId: `${patientId}` }],
    ['telephone-2', { type: 'tache', patientStepAlertId: task }],
    ['telephone-2', { type: 'agenda', eventId }],
  ]);
});
