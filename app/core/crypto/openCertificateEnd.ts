import { asn1, pkcs12, pki, util } from 'node-forge';

export function openCertificateEnd(data: string, password: string): Date {
  const archive = pkcs12.pkcs12FromAsn1(asn1.fromDer(util.decode64(data)), false, password);
  const [first] = archive.getBags({ bagType: pki.oids.certBag })[pki.oids.certBag] ?? [];
  if (!first?.cert) throw new Error('The archive holds no certificate.');
  return first.cert.validity.notAfter;
}
