import { generateKeyPairSync } from 'node:crypto';
import { createSecureContext } from 'node:tls';

import forge from 'node-forge';

import type { HttpWithCertificateModule } from '../../platform/certificate/types';

/** The device's network layer: it opens each archive for good, and refuses as the native module does. */
export const networkLayer: { certificate: string | null } = { certificate: null };

export const HttpWithCertificate: HttpWithCertificateModule = {
  setCertificate(data, password, callback) {
    networkLayer.certificate = null;
    if (!data || !password) {
      callback('no certificate or no password');
      return;
    }
    try {
      createSecureContext({ pfx: Buffer.from(data, 'base64'), passphrase: password });
      networkLayer.certificate = data;
      callback(null);
    } catch (error) {
      callback(error);
    }
  },
};

const keys = generateKeyPairSync('rsa', {
  modulusLength: 2048,
  publicKeyEncoding: { type: 'spki', format: 'pem' },
  privateKeyEncoding: { type: 'pkcs8', format: 'pem' },
});

/** What the certificate service issues. */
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
