/** @jest-environment node */
import type { PsAnnuaireMss } from '@/api/v1/ProfessionnelClient.types';
import { COMPTES } from './seed/accounts';
import { CONFRERES } from './seed/confreres';
import { call, openTestRegion, type TestRegion } from './testing/testRegion';

const edition = 'VORNE';

/**
 * One region serves all tests in this file, so what one test changes is still there for the next.
 */
let region: TestRegion;
beforeAll(async () => {
  region = await openTestRegion({ messages: 5 });
});
afterAll(() => region.close());

/**
 * A function and not a constant, because region is only set once beforeAll has run.
 */
const doctor = () => region.people.findLogin(edition, COMPTES[edition].medecin.login)!.idTechPs;

/**
 * Sends each request as the doctor, both by certificate and by idTechPsIdentifie.
 */
const post = (path: string, fields: object) =>
  call(`${region.base(edition, 'securedServices')}/api/${path}`, {
    method: 'POST',
    pfx: region.certificateOf(doctor()),
    body: { idTechPsIdentifie: doctor(), ...fields },
  });

test.each([
  ['', true],
  ['anselme@courriel.example', false],
])('an invitation and a new address with the e-mail %j are refused: %s', async (mail, isRefused) => {
  const invitation = await post('AnnuaireZerv/SendInvitationConfrere', { nomComplet: 'Anselme', mail, phone: '' });
  const update = await post('Professionnel/UpdatePSEmailInZervAndInAswithSynchro', {
    idTechPsCible: doctor(),
    email: mail,
  });
  // Both routes must agree on the address: 400 for the empty one, 200 or 204 for the other.
  for (const { status } of [invitation, update]) expect(String(status)).toMatch(isRefused ? /400/ : /20[04]/);
});

// The first row finds a colleague by surname and first name in mixed case; the second expects an
// empty list, not an error.
test.each([
  ['ZEROPAP honore', [CONFRERES.sansPapier.nom]],
  [CONFRERES.sansMss.nom, []],
])('the secure-mail search for %j finds %j', async (nomPrenom, names) => {
  const answer = await post('Professionnel/GetListFindPsMssByCriteria', {
    nomPrenom,
    ville: '',
    cp: '',
    maxResult: 30,
  });
  expect(answer.json<PsAnnuaireMss[]>().map(({ nomNaissance }) => nomNaissance)).toEqual(names);
});
