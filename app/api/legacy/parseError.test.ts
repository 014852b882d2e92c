import { parseError } from './parseError';

const TECHNIQUE = 'Brevane:Kalyra:Mobile:Erreurs:Technique';

const soap12 = `<s:Envelope xmlns:s="urn:soap12"><s:Body><s:Fault>
  <s:Code><s:Value>Refus</s:Value></s:Code><s:Reason><s:Text>Compte inconnu</s:Text></s:Reason>
  <s:Detail><f:FaultDateTime xmlns:f="urn:f">2024-02-03</f:FaultDateTime><f:Detail xmlns:f="urn:f">Voir ailleurs</f:Detail></s:Detail>
</s:Fault></s:Body></s:Envelope>`;
const soap11 =
  '<Envelope><Body><Fault><faultcode>Refus</faultcode><faultstring>Non</faultstring></Fault></Body></Envelope>';
const longTrace = soap12.replace('Voir ailleurs', `Voir ailleurs${' at f()'.repeat(5000)}`);
const page = '<html><body><p>Passerelle <b>en panne</p></body>';

test.each([
  [soap12, { code: 'Refus', date: '2024-02-03', detail: 'Voir ailleurs', reason: 'Compte inconnu' }],
  [soap11, { code: 'Refus', date: 'pas de date', detail: soap11, reason: 'Non' }],
  [longTrace, { code: 'Refus', reason: 'Compte inconnu', detail: expect.stringMatching(/^Voir ailleurs at f/) }],
  [page, { code: TECHNIQUE, date: 'pas de date', detail: page, reason: 'XHR erreur inconnue' }],
  [
    '{"Message":"Trop tard"}',
    { code: TECHNIQUE, date: '', detail: 'Erreur technique', reason: '{"Message":"Trop tard"}' },
  ],
])('reads %s', (text, expected) => {
  expect(parseError(text)).toMatchObject(expected);
});

test('reads 100 kB of tags at once', () => {
  const start = Date.now();
  parseError('<a>'.repeat(33_000));
  expect(Date.now() - start).toBeLessThan(2000);
});
