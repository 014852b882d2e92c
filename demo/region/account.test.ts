/** @jest-environment node */
import { ENDPOINTS, type EndpointKey } from '@/core/config/endpoints';
import type { UserPhone, UserProfile } from '@/nimbra/user/user.types';
import { acceptsPush } from './coordination/alertConfigs';
import { CABINET, type Compte, COMPTES } from './seed/accounts';
import { call, openTestRegion, type TestRegion } from './testing/testRegion';

/**
 * The tests all run in this one edition, because accounts, base addresses and alert settings are
 * looked up by it.
 */
const edition = 'DANTEL';
const { cabinet, referente, delegue } = CABINET;
const { medecin, remplacant } = COMPTES[edition];

/**
 * One region serves all the tests and keeps what each of them changes: the domain withdrawn in the
 * first test stays withdrawn for those after it. A new test should therefore use accounts or data
 * whose state it doesn't inherit by accident.
 */
let region: TestRegion;
beforeAll(async () => {
  region = await openTestRegion({ messages: 5 });
});
afterAll(() => region.close());

/**
 * The assertion hides a login that is missing from the edition: it would show up as a TypeError in
 * `idOf`, not as a failed expectation.
 */
const personOf = ({ login }: Compte) => region.people.findLogin(edition, login)!;
const idOf = (compte: Compte) => Number(personOf(compte).idTechPs);
/**
 * The source is the account that gives access and the target the one that receives it, so
 * `between(cabinet, delegue)` is what the delegate may do for the practice.
 */
const between = (source: Compte, target: Compte) => ({ UserIdSource: idOf(source), UserIdTarget: idOf(target) });

/**
 * Keyed by the account object itself, so that each account gets one certificate, reused in later
 * tests.
 */
const certificates = new Map<Compte, ReturnType<TestRegion['certificateOf']>>();

/**
 * The certificate says who is connected, while the header and the `userId` say for whom he acts.
 * `app(delegue, cabinet)` thus connects as the delegate and asks for the practice's data; with one
 * argument, both are the same person.
 */
function app(compte: Compte, actedFor = compte) {
  const pfx = certificates.get(compte) ?? region.certificateOf(String(idOf(compte)));
  certificates.set(compte, pfx);
  const options = { pfx, headers: { 'x-claims-idDelegant': String(idOf(actedFor)) } };
  const address = (key: EndpointKey) => `${region.base(edition, 'endpointVantor')}/${ENDPOINTS[key]}`;
  return {
    get: (key: EndpointKey) => call(`${address(key)}?userId=${idOf(actedFor)}&page=1&limit=10`, options),
    post: async (key: EndpointKey, body: object) =>
      (await call(address(key), { ...options, method: 'POST', body })).status,
    // Uses the connected account, not `actedFor`: an absence is declared for oneself here.
    setAbsence: (body: object) =>
      call(`${region.base(edition, 'securedServices')}/api/v2/professionnels/${idOf(compte)}/absence`, {
        ...options,
        method: 'PUT',
        body,
      }),
  };
}

test('only the referent withdraws a domain, which is refused from then on', async () => {
  const withdrawn = { ...between(cabinet, delegue), DossierDelegationState: 1, DiscussionDelegationState: 0 };
  const search = async () => (await app(delegue, cabinet).get('patient_searchPatients')).status;
  // The delegate's own attempt is refused, and the search after it shows that the refused call
  // changed nothing.
  expect(await app(delegue, cabinet).post('userRelation_createOrUpdateUserRelation', withdrawn)).toBe(403);
  expect(await search()).toBe(200);
  expect(await app(referente, cabinet).post('userRelation_createOrUpdateUserRelation', withdrawn)).toBe(200);
  expect(await search()).toBe(403);
});

test('a delegation made from the receiving side grants nothing until its source accepts', async () => {
  // The doctor asks and the replacement is the source, so `reach` stays refused until the
  // replacement agrees.
  const [asker, source] = [app(medecin), app(remplacant)];
  const domain = { ...between(remplacant, medecin), DelegationDomain: 0 };
  const reach = async () => (await app(medecin, remplacant).get('user_getUserProfile')).status;
  expect(await asker.post('userRelation_createDelegation', between(remplacant, medecin))).toBe(200);
  // Creating the delegation isn't yet a request: with nothing to accept, even the source gets a
  // conflict.
  expect(await source.post('userRelation_acceptDelegation', domain)).toBe(409);
  // The second spread overrides both ids of `domain`, so this request goes out with source and
  // target swapped, and keeps only `DelegationDomain`.
  expect(await asker.post('userRelation_requestDelegation', { ...domain, ...between(medecin, remplacant) })).toBe(200);
  expect((await source.get('userRelation_getDelegationCount')).text).toBe('1');
  // The asker can't accept in the source's place. `reach` is checked on both sides of the real
  // acceptance, so that it alone accounts for the change from 403 to 200.
  expect(await asker.post('userRelation_acceptDelegation', domain)).toBe(403);
  expect(await reach()).toBe(403);
  expect(await source.post('userRelation_acceptDelegation', domain)).toBe(200);
  expect(await reach()).toBe(200);
});

test('one phone is the main one; the directory’s and other people’s stay as they are', async () => {
  const read = async () => (await app(medecin).get('userPhone_getUserPhonesByUserId')).json<UserPhone[]>();
  // Read before any change, to serve as the reference for the comparison at the end.
  const fromDirectory = (await read()).find(({ IsFromRor }) => IsFromRor)!;
  const main = { PhoneId: fromDirectory.Id, IsMain: true };
  expect(await app(medecin).post('userPhone_updateUserPhone', { ...fromDirectory, Number: '0199000000' })).toBe(403);
  expect(await app(remplacant).post('userPhone_updateUserPhoneIsMain', main)).toBe(403);
  await app(medecin).post('userPhone_updateUserPhoneIsMain', main);
  // Exactly one phone may be left, so any other that was the main one must have lost its mark.
  // Comparing the whole record also proves that the refused change of number left no trace.
  expect((await read()).filter(({ IsMain }) => IsMain)).toEqual([{ ...fromDirectory, IsMain: true }]);
});

test('a category that is off silences its alerts, for the connected professional only', async () => {
  // Sent while acting for the practice, yet the setting must land on the referent: the practice
  // still accepts 'visio' below.
  await app(referente, cabinet).post('user_updateUserConfigs', { AlertCategoryId: 1, AlertId: null });
  const accepts = (compte: Compte, type: string) => acceptsPush({ region, edition }, personOf(compte), type);
  expect([accepts(referente, 'visio'), accepts(referente, 'tache'), accepts(cabinet, 'visio')]).toEqual([
    false,
    true,
    true,
  ]);
});

test('an absence ends after it begins, and shows in the profile', async () => {
  const [early, late] = ['2090-03-01T08:00:00+01:00', '2090-11-05T23:59:00+01:00'];
  const declare = async (DateDebutAbsence: string, DateFinAbsence: string) =>
    (await app(medecin).setAbsence({ MessageAbsence: 'En mer', DateDebutAbsence, DateFinAbsence })).status;
  // The elements are awaited in order, so the reversed dates are refused first and the valid ones
  // are stored last. The profile must then give the end date back exactly as it was sent, offset
  // included.
  expect([await declare(late, early), await declare(early, late)]).toEqual([400, 204]);
  const { AwayStatusEndDate, AwayStatusMessage } = (await app(medecin).get('user_getUserProfile')).json<UserProfile>();
  expect([AwayStatusEndDate, AwayStatusMessage]).toEqual([late, 'En mer']);
});
