import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

export const SSOClient = defineClient({
  createProtectedCertificateFromArtefact: operation<
    (senderId: string, artefactId: string, password: string, prefix: string) => unknown
  >('POST', '/api/SSO/CreateProtectedCertificateFromArtefact', 'senderId artefactId password prefix'),
  generateWebToken: operation<(application: unknown) => unknown>('POST', '/api/SSO/GenerateWebToken', ':body'),
});
