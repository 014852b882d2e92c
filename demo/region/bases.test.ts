/*
 * Checks how findBase turns a host and a path into an edition, a kind of service and the rest of
 * the path, with the secured and the public bases.
 */
import { findBase, publicBases, securedBases } from './bases';

/**
 * The port is there to be ignored: findBase compares host names without it.
 */
const secured = (edition: string) => `securise.${edition}.region.localhost:7443`;
const open = (edition: string) => `public.${edition}.region.localhost:7444`;

// In the first row the doubled "/" shrinks to one before the base is cut off. In the second,
// "/api" is part of the base and so is missing from the rest.
test.each([
  [secured('kestral'), '/ferrow-secured/kalyra-api//api/Box/4', 'KESTRAL', 'securedServices', '/api/Box/4'],
  [secured('kestral'), '/ferrow-secured/vantor-api/api/Patient', 'KESTRAL', 'endpointVantor', '/Patient'],
  [
    secured('vorne'),
    '/Passerelle/rest/v4/kalyrafixe/GenerateWebToken',
    'VORNE',
    'tokenAccessService',
    '/GenerateWebToken',
  ],
  [secured('zolva'), '/messagerie-api/StartVisioPs', 'ZOLVA', 'securedServices', '/StartVisioPs'],
])('%s%s is asked of %s, %s', (host, path, edition, kind, rest) => {
  expect(findBase(securedBases(), host, path)).toEqual({ edition, kind, rest });
  // The public servers never lead to a secured one, whatever host the request names.
  expect(findBase(publicBases(), host, path)).toBeUndefined();
});

test('public addresses are found with and without a final "/"; what only begins alike is a page of the web site', () => {
  const found = (path: string) => findBase(publicBases(), open('zolva'), path);
  expect(found('/messagerie-api-public/api/Configuration')).toMatchObject({ rest: '/api/Configuration' });
  expect(found('/messagerie-api-public')).toMatchObject({ kind: 'publicServices', rest: '/' });
  // Matching includes the "/" after the base, so a longer word fails and the site's empty path
  // takes the request.
  expect(found('/messagerie-api-publication/api')).toMatchObject({ kind: 'site' });
  // A host that names no edition has no base, not even a site.
  expect(findBase(publicBases(), 'public.region.localhost', '/messagerie-api-public/api')).toBeUndefined();
});
