/**
 * Lists the requests that the older calls must produce: each row pairs a method and its arguments
 * with the expected verb and address, and with a body or headers where they matter. In the `get`,
 * `post`, `put` and `patch` rows `idTechPsIdentifie` ends up as "ps-1", even where the caller
 * passes "ps-2"; `get` puts it in the query, the others in the body. A null leaves a query but
 * stays in a body, while 0 and false are kept in a query.
 */
interface LegacyCase {
  method: string;
  /** The arguments after the base address. */
  args: unknown[];
  /** The verb, and the address after the base address. */
  request: string;
  /**
   * Left out in the `get` rows. A `headers` entry among the arguments isn't expected here: the
   * "Certificate" row keeps only `prefix`.
   */
  body?: object;
  /** The headers that the call adds to the standard ones. */
  headers?: object;
}

// prettier-ignore
export const legacyApiCases: LegacyCase[] = [
  { method: 'get', args: ['GetPatientHimself'], request: 'GET GetPatientHimself?idTechPsIdentifie=ps-1' },
  { method: 'get', args: ['GetText', { nom: 'a&b = é', vide: null, page: 0 }], request: 'GET GetText?nom=a%26b%20%3D%20%C3%A9&page=0&idTechPsIdentifie=ps-1' },
  { method: 'get', args: ['GetText', { idTechPsIdentifie: 'ps-2', exact: false }], request: 'GET GetText?idTechPsIdentifie=ps-1&exact=false' },
  { method: 'post', args: ['QueryWho', { whoFilter: 'é' }], request: 'POST QueryWho', body: { whoFilter: 'é', idTechPsIdentifie: 'ps-1' } },
  { method: 'post', args: ['QueryWho', { idTechPsIdentifie: 'ps-2', count: null }], request: 'POST QueryWho', body: { idTechPsIdentifie: 'ps-1', count: null } },
  { method: 'put', args: ['niveaux', { niveau: 3 }], request: 'PUT niveaux', body: { niveau: 3, idTechPsIdentifie: 'ps-1' } },
  { method: 'patch', args: ['niveaux', { niveau: 4 }], request: 'PATCH niveaux', body: { niveau: 4, idTechPsIdentifie: 'ps-1' } },
  { method: 'postWithBody', args: ['Authenticate', { otpCode: '+038', vide: null }, { cible: 'x' }], request: 'POST Authenticate?otpCode=%2B038', body: { cible: 'x' } },
  { method: 'postWithoutAddingIdTechPs', args: ['RequestOTPSms', { login: 'ztulmont' }], request: 'POST RequestOTPSms', body: { login: 'ztulmont' } },
  { method: 'postWithoutAddingIdTechPs', args: ['Certificate', { prefix: 'p', headers: { Authorization: 'Bearer abc' } }], request: 'POST Certificate', body: { prefix: 'p' }, headers: { authorization: 'Bearer abc' } },
];
