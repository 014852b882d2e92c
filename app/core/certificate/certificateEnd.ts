/** The expiry date of a certificate (base64 PKCS#12); rejected when the password doesn't open it. */
export async function readCertificateEnd(data: string, password: string): Promise<Date> {
  const { openCertificateEnd } = await import('../crypto/ciphers');
  return openCertificateEnd(data, password);
}

/** Whether a certificate that expires at `end` does so within a day. */
export function endsWithinADay(end: Date, now = new Date()): boolean {
  const limit = new Date(now);
  limit.setDate(limit.getDate() + 1);
  return end < limit;
}
