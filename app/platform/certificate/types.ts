type CertificateCallback = (error: unknown, result?: unknown) => void;

/** The network layer's certificate: base64 PKCS#12 data and its password install one, nothing removes it. */
export interface HttpWithCertificateModule {
  setCertificate(data: string | null, password: string | null, callback: CertificateCallback): void;
}
