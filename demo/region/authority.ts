import { createHash, generateKeyPairSync, randomBytes } from 'node:crypto';
import { existsSync, linkSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import forge from 'node-forge';

import { ENVIRONMENTS } from '@/core/config/environments/environments';

/** The region's certificate authority. It is created at the first start and stored in a folder. */
export interface Authority {
  certificate: string;
  serverKey: string;
  serverCertificate: string;
  /** Issues a client certificate, as base64 PKCS#12 text that opens with the password. */
  issueClient(commonName: string, password: string, until?: Date): string;
}

interface Pair {
  key: string;
  certificate: string;
}

/** Each edition has host names of its own. */
const SERVER_NAMES = [
  'localhost',
  'region.localhost',
  '*.region.localhost',
  ...Object.keys(ENVIRONMENTS).map((edition) => `*.${edition.toLowerCase()}.region.localhost`),
];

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
  // The first byte keeps the number positive and without leading zeros, which OpenSSL refuses.
  certificate.serialNumber = `01${randomBytes(16).toString('hex')}`;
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

const YEARS = 3650 * DAY;

function issueRoot(): Pair {
  const extensions = [
    { name: 'basicConstraints', cA: true, critical: true },
    { name: 'keyUsage', keyCertSign: true, cRLSign: true, critical: true },
  ];
  return issue('Autorité de la région de démonstration', extensions, new Date(Date.now() + YEARS));
}

function issueServer(root: Pair): Pair {
  const altNames = SERVER_NAMES.map((value) => ({ type: 2, value }));
  const extensions = [
    { name: 'extKeyUsage', serverAuth: true },
    { name: 'subjectAltName', altNames },
  ];
  return issue('region.localhost', extensions, new Date(Date.now() + YEARS), root);
}

/** Reads a key pair that an earlier start has stored, or creates it. */
function keepPair(folder: string, name: string, make: () => Pair): Pair {
  const file = join(folder, `${name}.json`);
  if (!existsSync(file)) {
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    const draft = `${file}.${process.pid}`;
    writeFileSync(draft, JSON.stringify(make()), { mode: 0o600 });
    try {
      linkSync(draft, file);
    } catch (error) {
      // Another region has started at the same moment and stored its pair first: that one is used.
      if (!existsSync(file)) throw error;
    }
    rmSync(draft);
  }
  return JSON.parse(readFileSync(file, 'utf8')) as Pair;
}

/** Opens the authority. As long as its folder is kept, the phones' certificates stay valid. */
export function openAuthority(folder: string): Authority {
  const root = keepPair(folder, 'root', issueRoot);
  const names = createHash('sha256')
    .update([root.certificate, ...SERVER_NAMES].join())
    .digest('hex');
  const server = keepPair(folder, `server-${names.slice(0, 16)}`, () => issueServer(root));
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
        // 3DES is used because Node can't open an archive that node-forge encrypted with AES if
        // the password has an accent.
        { algorithm: '3des' },
      );
      return forge.util.encode64(forge.asn1.toDer(sealed).getBytes());
    },
  };
}
