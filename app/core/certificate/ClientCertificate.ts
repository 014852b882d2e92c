import { HttpWithCertificate } from '@/platform/certificate';
import { log } from '@/platform/log';

let certificate: string | null = null;
let password: string | null = null;

/** The device's certificate, which the network layer presents with every request. */
export class ClientCertificate {
  /** Installs a certificate (base64 PKCS#12); no data and no password remove the installed one. */
  static setCertificate(data: string | null, code: string | null): Promise<unknown> {
    certificate = data;
    password = code;
    return new Promise((resolve, reject) => {
      HttpWithCertificate.setCertificate(data, code, (error, result) => {
        if (error) reject(error instanceof Error ? error : new Error(String(error)));
        else resolve(result);
      });
    });
  }

  /** Installs the certificate that was installed last again. */
  static reconnect(): Promise<unknown> {
    log('ClientCertificate - reconnect');
    return ClientCertificate.setCertificate(certificate, password);
  }
}
