import { NativeModules } from 'react-native';

import type { HttpWithCertificateModule } from './types';

const installed = NativeModules.HttpWithCertificate as HttpWithCertificateModule | undefined;

export const HttpWithCertificate: HttpWithCertificateModule = installed ?? {
  setCertificate: (_data, _password, callback) =>
    callback(new Error('This build lacks the native module HttpWithCertificate.')),
};
