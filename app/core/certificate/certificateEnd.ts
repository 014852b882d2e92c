/** When the certificate of an archive (base64 PKCS#12) ends; rejected when the password doesn't open it. */
export async function readCertificateEnd(data: string, password: string): Promise<Date> {
  const { openCertificateEnd } = await import('../crypto/ciphers');
  return openCertificateEnd(data, password);
}

/** Whether it ends before the same hour of tomorrow. */
export function endsWithinADay(end: Date, now = new Date()): boolean {
  const limit = new Date(now);
  limit.setDate(limit.getDate() + 1);
  return end < limit;
}
