/*
 * Plays requests for an expert's opinion through the region's HTTP interface, and checks who may
 * create, bill and close them. The tests share one region, opened once, and act as different
 * people through `account`. The first test is a single sequence: its later answers depend on the
 * state that the earlier calls left.
 */
import { EXPERTS } from './seed/experts';
import { call, openTestRegion, type TestRegion } from './testing/testRegion';

let region: TestRegion;

beforeAll(async () => {
  region = await openTestRegion();
});
afterAll(() => region.close());

/**
 * `id` is who a request claims to come from, and `pfx` is the certificate it connects with.
 * Keeping them together lets the same call be tried as several people.
 */
function account({ login }: { login: string }) {
  const id = region.people.findLogin('VORNE', login)?.idTechPs ?? '';
  const pfx = region.certificateOf(id);
  // The paths begin with a slash, so the one at the end of the base has to go.
  const base = region.base('VORNE', 'securedServices').replace(/\/$/, '');
  return { id, ask: (method: string, path: string, body?: unknown) => call(base + path, { method, body, pfx }) };
}

test('a request is refused without what its expert requires, and is billed once, by him', async () => {
  const [demandeur, expert, exigeant] = [EXPERTS.demandeur, EXPERTS.formulaire, EXPERTS.insObligatoire].map(account);
  const { ippr } = region.seed.patients[0];
  const request = { idTechPsAuteur: demandeur.id, idTechPsCible: expert.id, typeSollicitation: 'TeleExpertise' };
  const withoutIns = { ...request, idTechPsCible: exigeant.id, patient: ippr, message: 'Avis ?' };
  expect((await demandeur.ask('POST', '/api/v2/workflows/create/sollicitation', withoutIns)).status).toBe(400);
  // The next call differs only by `ippr`, so this refusal is due to the missing patient.
  expect((await demandeur.ask('POST', '/api/v2/workflows/init/sollicitation', request)).status).toBe(400);
  const created = await demandeur.ask('POST', '/api/v2/workflows/init/sollicitation', { ...request, ippr });
  const { idConversation } = created.json<{ idConversation: string }>();
  // This is the region's own record, not a copy from the answer: the last check reads its state
  // after later calls have changed it.
  const { sollicitation } = region.messagerieOf('VORNE').find(idConversation) ?? {};

  const bill = async ({ id, ask }: typeof expert) => {
    const parties = { requerant: { IdTechPs: demandeur.id }, expert: { IdTechPs: expert.id } };
    const body = { idTechPsIdentifie: id, cotation: 'Sans facturation', ...parties };
    return (await ask('POST', `/api/sollicitation/teleexpertise/${idConversation}/facturation`, body)).status;
  };
  // Even the expert can't bill before the request is started.
  expect(await bill(expert)).toBe(403);
  await demandeur.ask('PUT', '/api/v2/sollicitations/start/sollicitation', {
    idConversation,
    idTechPsDelegant: demandeur.id,
  });

  const query = `idTechPsIdentifie=${expert.id}&idFormulaire=${sollicitation?.idFormulaire}&pellowFormAccessMode=R`;
  const { text } = await expert.ask(
    'GET',
    `/api/sollicitation/conversation/${idConversation}/url-open-pellow-form?${query}`,
  );
  // The form's address was asked for with access mode R, and sending an opinion through it is
  // refused.
  expect((await call(JSON.parse(text) as string, { method: 'POST', body: new URLSearchParams('avis=x') })).status).toBe(
    403,
  );

  const closing = `/api/v2/sollicitations/conversation/${idConversation}/Cloturee`;
  expect((await demandeur.ask('PUT', closing, { idTechPsIdentifie: demandeur.id })).status).toBe(403);
  // The awaits run one after another, from left to right: the requester is refused, the expert's
  // first bill is accepted, and his second conflicts with it.
  expect([await bill(demandeur), await bill(expert), await bill(expert)]).toEqual([403, 204, 409]);
  // The requester's attempt to close was refused, so it is the accepted bill that closed the
  // request.
  expect(sollicitation?.etat).toBe('Cloturee');
});

test('a conversation becomes a request once, by one of its members', async () => {
  const [demandeur, expert] = [EXPERTS.demandeur, EXPERTS.sansIns].map(account);
  // The requester is the sole member, which makes the expert an outsider whose attempt below gets
  // 403.
  const { idConversation } = region
    .messagerieOf('VORNE')
    .open({ source: 'Chat', type: 'Conversation', sujet: 'Avis', patient: null, membres: [demandeur.id] });
  const create = ({ id, ask }: typeof expert) =>
    ask('POST', `/api/sollicitation/conversation/${idConversation}`, {
      idFormulaire: '12',
      idTechPsIdentifie: id,
      idTechPsReceveur: expert.id,
      modeChatActif: true,
      numeroSecuriteSocialePatient: '',
      typeSollicitation: 'TeleExpertise',
    });
  expect((await create(expert)).status).toBe(403);
  const created = await create(demandeur);
  expect(created.status).toBe(201);
  expect(created.json()).toMatchObject({ etatSollicitation: 'Initialisee', idFormulaire: '12' });
  // The same body from the same member worked just before, so the conflict comes from the request
  // that now exists.
  expect((await create(demandeur)).status).toBe(409);
});
