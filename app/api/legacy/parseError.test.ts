import { parseError } from './parseError';

const TECHNIQUE = 'Brevane:Kalyra:Mobile:Erreurs:Technique';

const soap12 = `<s:Envelope xmlns:s="urn:soap12"><s:Body><s:Fault>
  <s:Code><s:Value>Refus</s:Value></s:Code><s:Reason><s:Text>Compte inconnu</s:Text></s:Reason>
  <s:Detail><f:FaultDateTime xmlns:f="urn:f">2024-02-03</f:FaultDateTime><f:Detail xmlns:f="urn:f">Voir ailleurs</f:Detail></s:Detail>
</s:Fault></s:Body></s:Envelope>`;
const soap11 =
  '<Envelope><Body><Fault><faultcode>Refus</faultcode><faultstring>Non</faultstring></Fault></Body></Envelope>';
const page = '<html><body><p>Passerelle <b>en panne</p></body>';

test.each([
  [soap12, { code: 'Refus', date: '2024-02-03', detail: 'Voir ailleurs', reason: 'Compte inconnu' }],
  [soap11, { code: 'Refus', date: 'pas de date', detail: soap11, reason: 'Non' }],
  [page, { code: TECHNIQUE, date: 'pas de date', detail: page, reason: 'XHR erreur inconnue' }],
  [
    '{"Message":"Trop tard"}',
    { code: TECHNIQUE, date: '', detail: 'Erreur technique', reason: '{"Message":"Trop tard"}' },
  ],
])('reads %s', (text, expected) => {
  expect(parseError(text)).toMatchObject(expected);
});
