/** @jest-environment node */
import { ENDPOINTS, type EndpointKey } from '@/core/config/endpoints';
import type { AnnuaireProfessionnel } from '@/nimbra/services/AnnuaireService.types';
import type { Attachment } from '@/nimbra/services/AttachmentService.types';
import type { Habilitation } from '@/nimbra/services/HabilitationService.types';
import type { Patient, PatientSearchAnswer } from '@/nimbra/services/PatientService.types';
import type { UserSearchFilter } from '@/nimbra/services/SearchService.types';
import type { WorkList } from '@/nimbra/services/WorklistService.types';
import { accessOf } from './coordination/circles';
import { createDossier, findDossier, updateIdentity } from './coordination/dossiers';
import { type Compte, COMPTES, DELEGUES } from './seed/accounts';
import { knownIdentities } from './seed/identities';
import { type DossierConnu, knownPatient } from './seed/patients';
import { call, openTestRegion, type TestRegion } from './testing/testRegion';

const edition = 'KESTRAL';
const { medecin, infirmiere, secretaire } = COMPTES[edition];

/**
 * One region serves all the tests, and what a test changes stays changed for those after it, so
 * their order matters.
 */
let region: TestRegion;
beforeAll(async () => {
  region = await openTestRegion({ messages: 5 });
});
afterAll(() => region.close());

const personOf = ({ login }: Compte) => region.people.findLogin(edition, login)!;
const idOf = (compte: Compte) => personOf(compte).idTechPs;
const patient = (name: DossierConnu) => knownPatient(region.seed, edition, name)!;

/**
 * Keyed by the account object itself, so that an account used by several tests gets its
 * certificate once.
 */
const certificates = new Map<Compte, ReturnType<TestRegion['certificateOf']>>();

/**
 * A client for one account. The certificate tells who is calling and the header tells for whom:
 * `app(medecin)` acts in his own name, while `app(DELEGUES[edition], medecin)` is the delegate
 * acting for the doctor.
 */
function app(compte: Compte, actedFor = compte) {
  const pfx = certificates.get(compte) ?? region.certificateOf(idOf(compte));
  certificates.set(compte, pfx);
  // The header is sent even when somebody acts for himself; it then holds his own identifier.
  const options = { pfx, headers: { 'x-claims-idDelegant': idOf(actedFor) } };
  const address = (key: EndpointKey) => `${region.base(edition, 'endpointVantor')}/${ENDPOINTS[key]}`;
  const get = (key: EndpointKey, query: Record<string, string> = {}) =>
    call(`${address(key)}?${new URLSearchParams(query)}`, options);
  return {
    get,
    post: (key: EndpointKey, body: object) => call(address(key), { ...options, method: 'POST', body }),
    open: (patientId: string) => get('patient_searchPatientsById', { patientId, connectedUserId: idOf(compte) }),
    search: async (query: Record<string, string>, key: EndpointKey = 'patient_searchPatients') =>
      (await get(key, { page: '1', limit: '100', ...query })).json<PatientSearchAnswer>().Patients,
  };
}

test.each([
  ['a member of the circle', medecin, medecin, 'complet', 200],
  ['somebody outside it', medecin, medecin, 'horsCercle', 403],
  ['a delegate for files', DELEGUES[edition], medecin, 'complet', 200],
  ['the same in his own name', DELEGUES[edition], DELEGUES[edition], 'complet', 403],
  ['a delegate for discussions only', DELEGUES[edition], infirmiere, 'complet', 403],
  ['a secretary without files', secretaire, medecin, 'complet', 403],
  ['somebody who is no delegate', medecin, infirmiere, 'horsCercle', 403],
] as const)('the guard and %s', async (_who, compte, actedFor, name, status) => {
  // The body is checked with the status: a refusal carries a `Message`, and an opened record has
  // no such field.
  const answer = await app(compte, actedFor).open(patient(name).ippr);
  expect([answer.status, 'Message' in answer.json()]).toEqual([status, status === 403]);
});

test('pages of both searches follow each other, and a line is the whole patient', async () => {
  // The default limit of 100 is above the 58 patients, so one call returns the whole list.
  const doctor = app(medecin);
  const all = await doctor.search({});
  // Page 1 comes from one search and page 2 from the other, with 7 lines each. Together they must
  // equal the first 14 lines of the full result, which holds only if both searches filter and sort
  // alike.
  const first = await doctor.search({ lastName: 'e', limit: '7' });
  const second = await doctor.search({ name: 'e', limit: '7', page: '2' }, 'patient_searchPatientsMobile');
  expect([...first, ...second]).toEqual((await doctor.search({ lastName: 'e' })).slice(0, 14));
  // The count is that of the first data, so a test that creates a patient has to come after this
  // one.
  expect(all).toHaveLength(58);
  expect(all[0]).toEqual((await doctor.open(patient('complet').ippr)).json());
  // Reversing works only if no two patients tie in the default order: a stable sort would leave
  // equal lines in the same sequence both ways.
  expect((await doctor.search({ ascending: '1' })).reverse()).toEqual(all);
});

// Query values are text, so 'false' must not count as set just because it isn't empty. The last
// two rows lead to the same member of the complete circle: the free user PLIMOUF, who holds role
// 4.
test.each([
  [{ showOnlyDeceased: 'true', showOnlyFavorites: 'false' }, 'decede'],
  [{ showOnlyArchivedPatients: 'true' }, 'archive'],
  [{ professionalName: 'plimouf' }, 'complet'],
  [{ patientHabilitationRoleId: '4' }, 'complet'],
] as const)('%j finds the file "%s"', async (query, name) => {
  // The whole list is compared, so a filter that lets a second patient through fails too. `Id` is
  // a number and `ippr` a text, hence the conversion.
  expect((await app(medecin).search(query)).map((one) => String(one?.Id))).toEqual([patient(name).ippr]);
});

test('rights and access follow the care circle', async () => {
  const [nurse, { ippr }] = [app(infirmiere), patient('restreint')];
  // The nurse is in this circle with a restricted entry: she may see its members but not change
  // the patient.
  const rights = await nurse.get('user_getRightsOnPatient', { idPatient: ippr });
  expect(rights.json()).toMatchObject({ CanSeePatientHabilitation: true, CanModifyPatients: false });
  const circle = await nurse.get('patient_habilitationsForPatient', { patientId: patient('complet').ippr });
  // Six is the number of kinds in `HOLDER`; the complete record's circle has at least one member
  // of each.
  expect(new Set(circle.json<Habilitation[]>().map(({ Type }) => Type)).size).toBe(6);

  const place = { region, edition } as const;
  // This changes the stored entry itself, without a request. `accessOf` skips rejected entries, so
  // the nurse's very next call is refused. She stays rejected for the tests that follow.
  accessOf(place, findDossier(place, ippr)!, personOf(infirmiere))!.IsRejected = true;
  expect((await nurse.open(ippr)).status).toBe(403);
});

test('a star and a default filter belong to whoever set them', async () => {
  const [doctor, nurse, { ippr }, userId] = [app(medecin), app(infirmiere), patient('complet'), idOf(medecin)];
  await doctor.post('patient_addFavorite', { PatientId: Number(ippr), UserId: userId });
  // Both open the same record after the doctor has starred it, so the difference in the answers
  // comes from the reader alone.
  const opened = await Promise.all([doctor.open(ippr), nurse.open(ippr)]);
  expect(opened.map((one) => one.json<Patient>().IsConnectedUserFavorite)).toEqual([true, false]);

  const list = async () => (await doctor.get('user_getSearchFilters', { userId })).json<UserSearchFilter[]>();
  await doctor.post('user_createUserFilter', { userId, name: 'Tous', content: '{}', isDefault: true });
  // Takes whichever filter is listed first, which need not be the one just created as default.
  const [{ Id: filterId, Name }] = await list();
  await doctor.post('user_updateDefaultFilter', { userId, filterId });
  // Somebody else's filter is answered with 404, as if it didn't exist, and not with 403.
  expect((await nurse.post('user_deleteSearchFilter', { filterId })).status).toBe(404);
  // `toMatchObject` also compares the length of arrays, so this fails if a former default keeps
  // its mark beside the new one.
  expect((await list()).filter(({ IsDefault }) => IsDefault)).toMatchObject([{ Name }]);
});

test('picking an entry of the directory gives its account', async () => {
  const doctor = app(medecin);
  // The name is typed in lower case, first name first, as a user might enter it.
  const query = { nomPrenom: 'zelie noizel', professionId: '2' };
  const found = await doctor.get('annuaireMervil_searchProfessionnelsAsUsersByCriteria', query);
  // The entry found is sent back whole, and the answer must be the nurse's existing account.
  const picked = await doctor.post('userMervil_pickUser', found.json<AnnuaireProfessionnel[]>()[0]);
  expect(picked.json().Id).toBe(Number(idOf(infirmiere)));
});

test('the messaging side sees created and changed patients', () => {
  // This test calls the functions directly and reads the messaging data in the seed, without a
  // request.
  const place = { region, edition } as const;
  const dossier = createDossier(place, { BirthLastName: 'BRINBUL', BirthFirstName: 'Yse' });
  // The new last name replaces the birth name in `libelle`, but `nomNaissance` keeps the birth
  // name. No usual first name was given, so the first name at birth stands in for it.
  updateIdentity(place, dossier, { LastName: 'VERTREL' });
  // `filter` and not `find`: a change that added a second patient, instead of updating the first,
  // would make the list too long.
  const seen = region.seed.patients.filter(({ ippr }) => ippr === String(dossier.id));
  expect(seen).toMatchObject([{ libelle: 'VERTREL Yse', nomNaissance: 'BRINBUL' }]);
});

describe('identities', () => {
  // A creation that is accepted as it stands. The row with `{}` proves it, so each 400 in the
  // table is due to the one field that the row changes.
  const complete = {
    birthLastName: 'NEUVILLE',
    birthFirstName: 'Lou',
    birthDateStr: '1990-01-31',
    sexe: 'F',
    birthCountry: 'FRANCE',
    birthCodeInsee: '00901',
    isConsenting: true,
  };

  test.each([
    [{}, 200],
    [{ sexe: '' }, 400],
    [{ responsiblePersonNIR: '280030090100100' }, 400],
    [{ identityCardFileKey: 'unknown' }, 400],
  ])('a creation with %j is answered %i', async (changes, status) => {
    expect((await app(medecin).post('patient_creation', { ...complete, ...changes })).status).toBe(status);
  });

  test('a verified trait and an emergency access need their rights', async () => {
    const { verifie, sansInfirmiere } = knownIdentities(region.seed, edition);
    // The same body is sent by both accounts, so the 403 and the 200 differ only by the rights of
    // the sender.
    const renamed = { ...complete, patientId: verifie?.ippr, isIDCardValidated: true, IDCardType: 'CNI' };
    expect((await app(infirmiere).post('patient_updatePatient', renamed)).status).toBe(403);
    expect((await app(medecin).post('patient_updatePatient', renamed)).status).toBe(200);
    expect((await app(infirmiere).post('patient_createBrisDeGlace', { PatientId: sansInfirmiere?.ippr })).status).toBe(
      403,
    );
  });
});

test('a document that is not for somebody is hidden from the list, from its key and from the news', async () => {
  const patientId = patient('complet').ippr;
  const list = async (who: ReturnType<typeof app>) =>
    (await who.get('patient_getAttachments', { patientId })).json<Attachment[]>();
  // Read as the doctor, who must still see the document once it is private. Its label comes from
  // the first data.
  const { FileKey, Label } = (await list(app(medecin))).find((one) => one.Label === 'Biologie de printemps')!;
  const fileKey = String(FileKey);
  // The three ways to reach a document: the list, the download by key and the text of the news.
  // They have to change together, as hiding it from the list alone would leave the key usable.
  const finds = async (who: ReturnType<typeof app>) => [
    (await list(who)).some((one) => one.FileKey === fileKey),
    (await who.get('patient_downloadAttachment', { fileKey })).status === 200,
    (await who.get('patient_patientNews', { patientId })).text.includes(fileKey),
  ];
  // The nurse sees the document at first; without this check, the three `false` further down would
  // prove nothing.
  expect(await finds(app(infirmiere))).toEqual([true, true, true]);
  // Seeing a document doesn't include the right to delete it. The refusal also keeps it there for
  // the next steps.
  expect((await app(infirmiere).post('patient_deleteAttachment', { fileKey })).status).toBe(403);

  // `IsPrivate` is sent as false on purpose of the check: the `ShareStatus` alone has to hide the
  // document.
  await app(medecin).post('patient_updateAttachment', { FileKey, Label, ShareStatus: 'Privé', IsPrivate: false });
  expect(await finds(app(infirmiere))).toEqual([false, false, false]);
  // Acting for the doctor isn't enough: his delegate loses sight of the document, while he keeps
  // it himself.
  expect(await finds(app(DELEGUES.KESTRAL, medecin))).toEqual([false, false, false]);
  expect(await finds(app(medecin))).toEqual([true, true, true]);
});

test('a care circle takes one entry for a user, and changes only from who has the right', async () => {
  const add = async (name: DossierConnu) =>
    (
      await app(medecin).post('habilitation_createUserHabilitation', {
        patientId: patient(name).ippr,
        userId: idOf(infirmiere),
      })
    ).status;
  // The nurse is already in the first circle, hence the conflict. In the second the doctor's own
  // entry is restricted, and in the third he has none, so he is refused before a duplicate could
  // matter.
  expect([await add('complet'), await add('restreint'), await add('horsCercle')]).toEqual([409, 403, 403]);
});

test('a work list is changed by its owners only, keeps one, and keeps a member who is added again', async () => {
  const lists = await app(medecin).get('worklist_getByProfessionnalId', { professionalId: idOf(medecin) });
  const [workList] = lists.json<WorkList[]>();
  // Relies on the order of the first data: the owner comes first and the nurse second.
  const [owner, nurse] = workList.Professionals!;
  const workListId = workList.Id;
  // The nurse is in both lists, to be added and to be deleted. Her new entry carries just the
  // identifier of the person, as if she had been picked again.
  const change = {
    workList,
    professionals: [owner, { ProfessionalId: nurse.ProfessionalId }],
    professionalsToBeDeleted: [nurse],
  };

  // She is a member of the list, but not an owner, so she may neither change nor remove it.
  expect((await app(infirmiere).post('worklist_update', change)).status).toBe(403);
  expect((await app(infirmiere).post('worklist_remove', { workListId })).status).toBe(403);
  // The owner tries to leave his own list. He has the right to change it, so the answer is 400 and
  // not 403: a list can't lose its last owner.
  const departure = { workListId, professionalId: owner.ProfessionalId };
  expect((await app(medecin).post('worklist_removeProfessional', departure)).status).toBe(400);
  // The same change as the nurse's, now accepted. Two members remain, so being added again wins
  // over being deleted.
  expect((await app(medecin).post('worklist_update', change)).json<WorkList>().Professionals).toHaveLength(2);
});
