/** @jest-environment node */
import type { EditionCode } from '@/core/config/types';
import type { Envoi } from './outbox';
import { COMPTES } from './seed/accounts';
import { call, type CallOptions, type Called, openTestRegion, type TestRegion } from './testing/testRegion';

/**
 * Sent with each order for a certificate. The file then opens with this prefix followed by the
 * password of the order.
 */
const PREFIX = 'AbCd1';
let region: TestRegion;

beforeAll(async () => {
  region = await openTestRegion();
});
afterAll(() => region.close());

const base: TestRegion['base'] = (...where) => region.base(...where);

/**
 * Stands in for reading the mail. It takes the first entry of the list, so it relies on the newest
 * being first, and gives undefined if nothing was sent to that login.
 */
async function lastSent(login: string): Promise<Envoi> {
  const [last] = (await call(`${region.address.control}/envois?login=${login}`)).json<Envoi[]>();
  return last;
}

/**
 * Without pfx the call presents no certificate, which the test on the missing certificate uses.
 */
const connected = (edition: EditionCode, pfx?: CallOptions['pfx']) =>
  call(`${base(edition, 'securedServices')}/api/v2/professionnels/connecte`, { pfx });

describe('VORNE', () => {
  const ask = (path: string, body: object) =>
    call(`${base('VORNE', 'publicServices')}/${path}`, { method: 'POST', body: { ...body, idTechPsIdentifie: null } });

  // Returns the answer together with the code and the request's identifier, under the names that
  // Authenticate expects. After a refusal the code may be missing, or left from an earlier
  // request, so the tests of refusals look at Status and OTPRequestId.
  async function requestCode(login: string, password: string) {
    const asked = (await ask('RequestOtpMail', { login, password })).json<{ Status: number; OTPRequestId: string }>();
    return { ...asked, otpRequestId: asked.OTPRequestId, otpCode: (await lastSent(login))?.code };
  }

  test('a login, a password and a code buy the certificate that the secured services want', async () => {
    const { login, password } = COMPTES.VORNE.medecin;
    expect((await ask('GetPsConnexionInfosKalyra', { login })).json()).toMatchObject({ HasMdpPortail: true });
    const { otpCode, otpRequestId } = await requestCode(login, password);
    const artefact = (await ask('Authenticate', { otpCode, otpRequestId })).json();
    expect(artefact.Status).toBe('AuthenticationSuccess');

    // Kept in a variable because the same order is sent again below, to show that the artefact is
    // spent.
    const order = { senderId: 'test', artefactId: artefact.ArtefactId, password, prefix: PREFIX };
    const { CertificateData, TechnicalId } = (await ask('CreateProtectedCertificateFromArtefact', order)).json();
    // The pair is the certificate file and its passphrase, here "AbCd1" followed by the account's
    // password.
    const person = await connected('VORNE', [String(CertificateData), PREFIX + password]);
    expect(person.json()).toMatchObject({ idTechPSConnecte: TechnicalId, libelle: 'Dr Odilon PILUNE' });

    // Neither the code nor the artefact that it gave can be used twice.
    expect((await ask('Authenticate', { otpCode, otpRequestId })).json()).toMatchObject({
      Message: 'Ce code a déjà été utilisé. Veuillez en demander un nouveau.',
    });
    expect((await ask('CreateProtectedCertificateFromArtefact', order)).status).toBe(403);
    // The prefix alone doesn't open the file, so the call rejects and there is no status to
    // compare.
    await expect(connected('VORNE', [String(CertificateData), PREFIX])).rejects.toThrow();
  });

  test('an activation code gives a password once, which then gets a code', async () => {
    const { login } = COMPTES.VORNE.nouveau;
    const activation = { codeActivation: 'BRUYERE-4821', loginParametrable: login, password: 'Nouveau-1' };
    // The wrong activation code is tried first, which also shows that a failed attempt doesn't use
    // up the right one.
    expect((await ask('ChangePassword', { ...activation, codeActivation: 'faux' })).text).toContain(
      'InvalidChangePasswordGuid',
    );
    expect((await ask('ChangePassword', activation)).status).toBe(200);
    expect((await ask('ChangePassword', activation)).status).toBe(400);
    // Status 6 is what a request gets when a code goes out, so the new password works.
    expect(await requestCode(login, 'Nouveau-1')).toMatchObject({ Status: 6 });
  });

  test.each([
    ['a wrong password', COMPTES.VORNE.medecin.login, 'faux', 5],
    ['codes switched off', COMPTES.VORNE.sansOtp.login, COMPTES.VORNE.sansOtp.password, 2],
    ['terms of use to accept', COMPTES.VORNE.charte.login, COMPTES.VORNE.charte.password, 9],
  ])('%s sends no code', async (_, login, password, status) => {
    expect(await requestCode(login, password)).toMatchObject({ Status: status, OTPRequestId: null });
  });

  test('wrong codes are refused, the right one too after five of them, and ten codes are enough', async () => {
    const { login, password } = COMPTES.VORNE.secretaire;
    // This account serves no other test here, so its counts of tries and codes start from nothing.
    const { otpCode, otpRequestId } = await requestCode(login, password);
    const messages = [];
    // The tries run one after another, since each must be counted before the next. The fifth is
    // still called incorrect; the sixth carries the right code and is refused for too many tries.
    for (const tried of ['1', '2', '3', '4', '5', otpCode]) {
      messages.push((await ask('Authenticate', { otpCode: tried, otpRequestId })).json().Message);
    }
    expect(messages.slice(-2)).toEqual([
      'Le code saisi est incorrect.',
      'Trop d’essais. Veuillez demander un nouveau code.',
    ]);
    const codes = await Promise.all(Array.from({ length: 10 }, () => requestCode(login, password)));
    // One code was already requested above, so nine of these ten bring the total to ten, and the
    // last request, the eleventh, gets 7.
    expect(codes.map(({ Status }) => Status)).toEqual([...Array<number>(9).fill(6), 7]);
  });
});

describe('the editions with a sign-in page', () => {
  async function signIn(edition: EditionCode, login: string, password: string) {
    const site = base(edition, 'site');
    // Sent as a form, with the field names of the sign-in page.
    const body = new URLSearchParams({ identifiant: login, 'mot-de-passe': password });
    return call(`${site}/authentification`, { method: 'POST', body });
  }

  const readTokens = ({ headers, text }: Called) => {
    const source = String(headers.location ?? text);
    // One pattern reads both ways of handing over: "access_token=…" in the address of a redirect,
    // and the quoted name, colon and value in the script of a page.
    const read = (name: string) => new RegExp(`${name}"?[=:]"?([\\w.-]+)`).exec(source)?.[1] ?? '';
    return { access: read('access_token'), identity: read('id_token') };
  };

  // The token goes in the body and in the Authorization header. The third argument lets a test
  // make the two differ.
  const buy = (edition: EditionCode, token: string, bearer = token) =>
    call(`${base(edition, 'ssoServices')}/Certificate`, {
      method: 'POST',
      headers: { Authorization: `Bearer ${bearer}` },
      body: { senderId: 'test', artefactId: token, password: '1234', prefix: PREFIX },
    });

  test.each(['KESTRAL', 'MIRVO', 'DANTEL', 'ZOLVA'] as const)('%s: its token buys a certificate', async (edition) => {
    const { login, password } = COMPTES[edition].infirmiere;
    expect((await signIn(edition, login, 'faux')).status).toBe(401);
    const signedIn = await signIn(edition, login, password);
    const { access, identity } = readTokens(signedIn);

    const { certificateData } = (await buy(edition, access)).json();
    const pfx: CallOptions['pfx'] = [String(certificateData), `${PREFIX}1234`];
    // The terms start as not accepted, so the change after validate-cgu shows that the call was
    // recorded for this person.
    expect((await connected(edition, pfx)).json()).toMatchObject({ hasValidatedCGU: false });
    const validate = `${base(edition, 'securedServices')}/api/Professionnel/validate-cgu`;
    await call(validate, { method: 'POST', pfx });
    expect((await connected(edition, pfx)).json()).toMatchObject({ hasValidatedCGU: true });

    // Only an unchanged access token of this edition is accepted, for the person whom it names.
    const elsewhere = edition === 'KESTRAL' ? 'MIRVO' : 'KESTRAL';
    // In turn: an identity token in both places, an identity token as bearer only, an access token
    // short of its last four characters, and a sound one at another edition.
    const refused = await Promise.all([
      buy(edition, identity),
      buy(edition, access, identity),
      buy(edition, access.slice(0, -4)),
      buy(elsewhere, access),
    ]);
    expect(refused.map(({ status }) => status)).toEqual([401, 401, 401, 401]);
    // The other edition answers 403 and doesn't break the connection: the certificate is
    // recognised, but its holder isn't admitted there.
    expect((await connected(elsewhere, pfx)).status).toBe(403);
  });

  test('the end of the session makes the next one sign in again', async () => {
    const { login, password } = COMPTES.KESTRAL.medecin;
    const signedIn = await signIn('KESTRAL', login, password);
    const Cookie = String(signedIn.headers['set-cookie']).split(';')[0];
    const open = () => call(`${base('KESTRAL', 'site')}/authentification`, { headers: { Cookie } });
    // KESTRAL passes its tokens in the address, so an open session answers the form's address with
    // a redirect.
    expect((await open()).status).toBe(302);
    // The hint has to be the identity token; the sign-out page answers 400 to anything it can't
    // read as one.
    const end = `${base('KESTRAL', 'site')}/connect/connect/endsession?id_token_hint=${readTokens(signedIn).identity}`;
    await call(end, { headers: { Cookie } });
    // The old cookie is sent again on purpose. Getting the form proves that the session ended on
    // the server, not merely that a browser would drop the cookie.
    expect((await open()).text).toContain('Mot de passe');
  });
});

test('without a certificate of the authority the secured services say nothing', async () => {
  // The call rejects, so the refusal comes without any HTTP answer.
  await expect(connected('KESTRAL')).rejects.toThrow();
});

test('a professional acts for those who delegated to him, and for nobody else', async () => {
  const { people } = region;
  const [secretary, doctor] = [COMPTES.KESTRAL.secretaire, COMPTES.KESTRAL.medecin].map(
    ({ login }) => people.findLogin('KESTRAL', login)?.idTechPs ?? '',
  );
  // The certificate says who is calling, and the header says for whom he acts.
  const rights = async (own: string, acting: string) =>
    call(`${base('KESTRAL', 'endpointVantor')}/admin/User/GetConnectedUserRights`, {
      pfx: region.certificateOf(own),
      headers: { 'x-claims-idDelegant': acting },
    });
  // The secretary can't search patients in her own name but can in the doctor's. Delegation works
  // one way, so the doctor gets 403 when acting for the secretary.
  expect((await rights(secretary, secretary)).json()).toMatchObject({ CanAccessPatientSearch: false });
  expect((await rights(secretary, doctor)).json()).toMatchObject({ CanAccessPatientSearch: true });
  expect((await rights(doctor, secretary)).status).toBe(403);
});
