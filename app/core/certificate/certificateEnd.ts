// Heavy, but imports are evaluated when they are first used.
import { asn1, pkcs12, pki, util } from 'node-forge';

/** When the certificate of an archive (base64 PKCS#12) ends; throws when the password doesn't open it. */
export function readCertificateEnd(data: string, password: string): Date {
  const archive = pkcs12.pkcs12FromAsn1(asn1.fromDer(util.decode64(data)), false, password);
  const [first] = archive.getBags({ bagType: pki.oids.certBag })[pki.oids.certBag] ?? [];
  if (!first?.cert) throw new Error('The archive holds no certificate.');
  return first.cert.validity.notAfter;
}

/** Whether it ends before the same hour of tomorrow. */
export function endsWithinADay(end: Date, now = new Date()): boolean {
  const limit = new Date(now);
  limit.setDate(limit.getDate() + 1);
  return end < limit;
}
