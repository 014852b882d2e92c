import { givesTokens, placeOf, readAddressTokens, readPostedTokens } from './signIn.rules';

const LINKS = {
  BASE_ADDRESS: 'https://site.example/',
  BASE_AUTHENT_URL: 'https://identite.example',
  MOBILE_AUTHENTICATION: 'https://messagerie.example:8443/mobile/authentication/#',
};

test.each([
  ['https://messagerie.example:8443/mobile/authentication/#id_token=a', true],
  ['https://identite.example', true],
  ['https://site.example/ailleurs', true],
  ['https://messagerie.example/mobile/authentication/', false],
  ['http://site.example/', false],
  ['https://site.example.evil.test/', false],
  ['https://site.example@evil.test/', false],
  ['null', false],
])('a page at %s may hand over tokens: %s', (page, expected) => {
  expect(givesTokens(page, LINKS)).toBe(expected);
});

test.each([
  ['#id_token=i.d&access_token=a.c&token_type=Bearer', { idToken: 'i.d', accessToken: 'a.c' }],
  ['#id_token=i.d&access_token=a.c', undefined],
  ['#access_token=a.c&id_token=i.d&token_type=Bearer', undefined],
  ['?id_token=i.d&access_token=a.c&token_type=Bearer', undefined],
])('the address %s gives %j', (end, expected) => {
  expect(readAddressTokens(`https://site.example/${end}`)).toEqual(expected);
});

test.each([
  ['{"access_token":"a","id_token":"i&d"}', { accessToken: 'a', idToken: 'i%26d' }],
  ['{"access_token":"a"}', undefined],
  ['{"access_token":{},"id_token":"i"}', undefined],
  ['null', undefined],
  ['bonjour', undefined],
])('the message %s gives %j', (text, expected) => {
  expect(readPostedTokens(text)).toEqual(expected);
});

test.each([
  ['https://ailleurs.example/', false, 'inside'],
  ['https://ailleurs.example/', true, 'outside'],
  ['https://site.example/compte', true, 'inside'],
  ['https://identite.example/authentification?etape=2', true, 'inside'],
  ['https://identite.example/aide', true, 'outside'],
  ['https://fournisseur.example/signin-cas', true, 'inside'],
  ['https://fournisseur.example/auth/realms/gateway/x', true, 'detour'],
  ['about:blank', true, 'inside'],
])('%s, with the sign-in page seen: %s, opens %s', (address, hasSignInPage, expected) => {
  expect(placeOf(address, hasSignInPage, LINKS)).toBe(expected);
});
