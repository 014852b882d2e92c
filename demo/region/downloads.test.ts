/** @jest-environment node */
import { ENDPOINTS } from '@/core/config/endpoints';
import { storeFile } from './coordination/storedFiles';
import { COMPTES } from './seed/accounts';
import { call, openTestRegion } from './testing/testRegion';

test('a stored file and the consent form come as bytes with their type', async () => {
  const region = await openTestRegion({ conversations: 20, messages: 2 });
  const pfx = region.certificateOf(region.people.findLogin('KESTRAL', COMPTES.KESTRAL.medecin.login)?.idTechPs ?? '');
  const get = (path: string) => call(`${region.base('KESTRAL', 'endpointVantor')}/${path}`, { pfx });
  const download = (key: string) => get(`${ENDPOINTS.patient_downloadAttachment}?fileKey=${key}&patientStepId=`);
  // Puts the file straight into the region's store, without an upload. Without a patientId it
  // isn't tied to a care circle.
  const store = (patientId?: number) =>
    storeFile({ region, edition: 'KESTRAL' }, { typeMime: 'text/csv', read: () => Buffer.from('a;b'), patientId });
  try {
    expect(await download(store())).toMatchObject({ text: 'a;b', headers: { 'content-type': 'text/csv' } });
    // An unknown key and a file of patient -1 both give 404, so the answer doesn't tell whether a
    // file exists.
    expect([(await download('1')).status, (await download(store(-1))).status]).toEqual([404, 404]);
    expect((await get(ENDPOINTS.document_consentement)).text).toMatch(/^%PDF/);
  } finally {
    // Runs even when an expectation fails; otherwise the region would stay open after the test.
    await region.close();
  }
});
