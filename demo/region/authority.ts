import { generateKeyPairSync, randomBytes } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import forge from 'node-forge';

/** The region's certificate authority, made at its first start and kept in a folder of this machine. */
export interface Authority {
  certificate: string;
  serverKey: string;
  serverCertificate: string;
  /** Issues a client certificate as base64 PKCS#12 text, sealed with the password. */
  issueClient(commonName: string, password: string, until?: Date): string;
}

interface Pair {
  key: string;
  certificate: string;
}

const DAY = 24 * 3600 * 1000;

function newKeys() {
  return generateKeyPairSync('rsa', {
    modulusLength: 2048,
    publicKeyEncoding: { type: 'spki', format: 'pem' },
    privateKeyEncoding: { type: 'pkcs8', format: 'pem' },
  });
}

function issue(commonName: string, extensions: object[], until: Date, issuer?: Pair): Pair {
  const keys = newKeys();
  const certificate = forge.pki.createCertificate();
  certificate.publicKey = forge.pki.publicKeyFromPem(keys.publicKey);
  certificate.serialNumber = `00${randomBytes(16).toString('hex')}`;
  certificate.validity.notBefore = new Date(Date.now() - DAY);
  certificate.validity.notAfter = until;
  const subject = [
    { name: 'commonName', value: commonName },
    { name: 'organizationName', value: 'Région de démonstration' },
  ];
  certificate.setSubject(subject);
  certificate.setIssuer(issuer ? forge.pki.certificateFromPem(issuer.certificate).subject.attributes : subject);
  certificate.setExtensions(extensions);
  certificate.sign(forge.pki.privateKeyFromPem(issuer?.key ?? keys.privateKey), forge.md.sha256.create());
  return { key: keys.privateKey, certificate: forge.pki.certificateToPem(certificate) };
}

function makeAuthority(): { root: Pair; server: Pair } {
  const until = new Date(Date.now() + 3650 * DAY);
  const root = issue(
    'Autorité de la région de démonstration',
    [
      { name: 'basicConstraints', cA: true, critical: true },
      { name: 'keyUsage', keyCertSign: true, cRLSign: true, critical: true },
    ],
    until,
  );
  const names = ['*.region.localhost', 'region.localhost', 'localhost'].map((value) => ({ type: 2, value }));
  const server = issue(
    'region.localhost',
    [
      { name: 'extKeyUsage', serverAuth: true },
      { name: 'subjectAltName', altNames: [...names, { type: 7, ip: '127.0.0.1' }] },
    ],
    until,
    root,
  );
  return { root, server };
}

export function openAuthority(folder: string): Authority {
  const file = join(folder, 'authority.json');
  if (!existsSync(file)) {
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    writeFileSync(file, JSON.stringify(makeAuthority()), { mode: 0o600 });
  }
  const { root, server } = JSON.parse(readFileSync(file, 'utf8')) as ReturnType<typeof makeAuthority>;
  return {
    certificate: root.certificate,
    serverKey: server.key,
    serverCertificate: server.certificate,
    issueClient(commonName, password, until = new Date(Date.now() + 365 * DAY)) {
      const client = issue(commonName, [{ name: 'extKeyUsage', clientAuth: true }], until, root);
      const sealed = forge.pkcs12.toPkcs12Asn1(
        forge.pki.privateKeyFromPem(client.key),
        [forge.pki.certificateFromPem(client.certificate), forge.pki.certificateFromPem(root.certificate)],
        password,
        { algorithm: 'aes256' },
      );
      return forge.util.encode64(forge.asn1.toDer(sealed).getBytes());
    },
  };
}
