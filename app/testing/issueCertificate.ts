import { generateKeyPairSync } from 'node:crypto';

import forge from 'node-forge';

const keys = generateKeyPairSync('rsa', {
  modulusLength: 2048,
  publicKeyEncoding: { type: 'spki', format: 'pem' },
  privateKeyEncoding: { type: 'pkcs8', format: 'pem' },
});

/** Makes a certificate archive like those of the certificate service. */
export function issueCertificate(password: string, end: Date): string {
  const certificate = forge.pki.createCertificate();
  certificate.publicKey = forge.pki.publicKeyFromPem(keys.publicKey);
  certificate.validity.notAfter = end;
  certificate.setSubject([{ name: 'commonName', value: 'PS-1' }]);
  const key = forge.pki.privateKeyFromPem(keys.privateKey);
  certificate.sign(key, forge.md.sha256.create());
  const archive = forge.pkcs12.toPkcs12Asn1(key, [certificate], password, { algorithm: 'aes256' });
  return forge.util.encode64(forge.asn1.toDer(archive).getBytes());
}
