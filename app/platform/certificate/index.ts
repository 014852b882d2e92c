import { requireOptionalNativeModule } from 'expo';

import type { HttpWithCertificateModule } from './types';

interface NativeModule {
  /** Resolves with the text of an error, or with nothing when it worked. */
  setCertificate(data: string | null, password: string | null): Promise<string | null | undefined>;
}

const installed = requireOptionalNativeModule<NativeModule>('HttpWithCertificate');

export const HttpWithCertificate: HttpWithCertificateModule = {
  setCertificate(data, password, callback) {
    if (!installed) return callback(new Error('This build lacks the native module HttpWithCertificate.'));
    installed.setCertificate(data, password).then((error) => callback(error ?? null), callback);
  },
};
