import { createSecureContext } from 'node:tls';

import type { HttpWithCertificateModule } from '@/platform/certificate/types';

/** Plays the device's network layer: it really opens each archive, and refuses one as the native module does. */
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
