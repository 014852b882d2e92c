type CertificateCallback = (error: unknown, result?: unknown) => void;

/** Installs a certificate (base64 PKCS#12 data and its password) in the network layer; null for both removes it. */
export interface HttpWithCertificateModule {
  setCertificate(data: string | null, password: string | null, callback: CertificateCallback): void;
}
