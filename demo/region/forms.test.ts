/** @jest-environment node */
import { ENDPOINTS, type EndpointKey } from '@/core/config/endpoints';
import type { PatientStep } from '@/nimbra/services/FormService.types';
import type { PatientNews } from '@/nimbra/services/NewsService.types';
import { attachForm } from './coordination/forms';
import { type Compte, COMPTES, DELEGUES } from './seed/accounts';
import { knownPatient } from './seed/patients';
import { call, openTestRegion, type TestRegion } from './testing/testRegion';

const edition = 'KESTRAL';
const { medecin, infirmiere } = COMPTES[edition];

/**
 * Opened once for all the tests here, so what one test changes, the next ones find.
 */
let region: TestRegion;
beforeAll(async () => {
  region = await openTestRegion({ messages: 5 });
});
afterAll(() => region.close());

/**
 * The `!` only quiets the compiler: a login that the edition doesn't have would throw here.
 */
const idOf = ({ login }: Compte) => region.people.findLogin(edition, login)!.idTechPs;
const address = (key: EndpointKey) => `${region.base(edition, 'endpointVantor')}/${ENDPOINTS[key]}`;

function app(compte: Compte) {
  // The certificate is all that differs between two users of `app`, so the refusals below depend
  // on it.
  const pfx = region.certificateOf(idOf(compte));
  return {
    open: (id: unknown) => call(`${address('patient_getPatientStepWorkflow')}?patientStepId=${id}`, { pfx }),
    post: (key: EndpointKey, body: object) => call(address(key), { pfx, method: 'POST', body }),
    list: async (patientId: string) =>
      (await call(`${address('patient_getPatientSteps')}?patientId=${patientId}`, { pfx })).json<PatientStep[]>(),
    news: async (patientId: string) =>
      (await call(`${address('patient_patientNews')}?patientId=${patientId}`, { pfx })).json<PatientNews[]>(),
    update: (body: object) => call(address('patient_updatePatientStep'), { pfx, method: 'POST', body }),
  };
}

test('answers come back inside the template; a stale version and a stranger are refused', async () => {
  const doctor = app(medecin);
  // Both updates send this version, read before either of them. The first moves the form on to a
  // new version, so the second comes too late and gets 409.
  const version = (await doctor.open(2)).json<PatientStep>().WorkflowInstance?.WofklowInstanceVersionId;
  const update = (text: string) =>
    doctor.update({
      PatientStepId: 2,
      WorkflowInstanceVersionId: version,
      Data: JSON.stringify({ fGen_besoin_st1: text }),
    });
  const saved = (await update('Un lit')).json<{ WorkflowInstanceVersionId: number }>();
  expect((await update('Un fauteuil')).status).toBe(409);

  const instance = (await doctor.open(2)).json<PatientStep>().WorkflowInstance;
  // The refused text must leave no trace: version and value are still those of the first update.
  expect(instance?.WofklowInstanceVersionId).toBe(saved.WorkflowInstanceVersionId);
  expect(instance?.StepContents?.[0].JSONContent).toContain('"value":"Un lit"');
  expect((await app(DELEGUES[edition]).open(2)).status).toBe(403);
});

test('a new request gets a form, which its members reach from outside the care circle', async () => {
  const patient = knownPatient(region.seed, edition, 'horsCercle')!;
  // The doctor asks himself, so the request needs no second member.
  const sollicitation = { requerant: idOf(medecin), receveur: idOf(medecin), etat: 'EnCours' } as const;
  const request = region
    .messagerieOf(edition)
    .open({ source: 'Chat', type: 'DemandeAppui', sujet: '', patient, membres: [idOf(medecin)], sollicitation });
  // Must come before the form is opened, since the request has no `idFormulaire` until then.
  attachForm({ region, edition }, request);
  const form = (await app(medecin).open(request.sollicitation?.idFormulaire)).json<PatientStep>();
  // `ippr` is text, while the form holds the patient's number.
  expect(form.PatientId).toBe(Number(patient.ippr));
});

test('a form is hidden until it is shared, by its author only, and a second active one waits for its closing', async () => {
  const patientId = knownPatient(region.seed, edition, 'complet')!.ippr;
  const [doctor, nurse] = [app(medecin), app(infirmiere)];
  const create = () => doctor.post('patient_createStep', { patientId, stepTypeId: 6, effectiveDate: new Date() });
  const { Id, CurrentWorkflowInstanceVersionId } = (await create()).json<PatientStep>();
  // The patient now has an active form of type 6, so the same call gets an error message instead
  // of another form.
  expect((await create()).json()).toEqual({ Message: 'ERROR_MORE_THAN_ONE_ACTIVE_PATIENT_STEP' });

  const share = (by: typeof doctor, shareStatus: string, sharingUsersIdList: string[]) =>
    by.post('patient_updatePatientStepShareMode', { patientStepId: Id, shareStatus, sharingUsersIdList });
  // The three ways in which the nurse could notice the form: the list, the form itself and the
  // news. They must agree at each stage.
  const seenByNurse = async () => [
    (await nurse.list(patientId)).some((one) => one.Id === Id),
    (await nurse.open(Id)).status,
    (await nurse.news(patientId)).some(({ Domaine, ActionName }) => Domaine === 'STEP' && ActionName === 'CREATE'),
  ];
  // Naming the nurse isn't enough: under `Privé` she still sees nothing.
  await share(doctor, 'Privé', [idOf(infirmiere)]);
  expect(await seenByNurse()).toEqual([false, 403, false]);
  await share(doctor, 'Partagé', [idOf(infirmiere)]);
  expect(await seenByNurse()).toEqual([true, 200, true]);
  // The nurse can open the form by now, so this refusal concerns sharing alone.
  expect((await share(nurse, 'Public', [])).status).toBe(403);

  // Only the sharing has changed since the form was created, so the version from its creation is
  // still the one to send.
  const closing = {
    PatientStepId: Id,
    WorkflowInstanceVersionId: CurrentWorkflowInstanceVersionId,
    CloseWorkflow: true,
  };
  await doctor.update({ ...closing, Data: '{}' });
  // With the first form closed, the call that was refused above succeeds.
  expect((await create()).status).toBe(200);
});
