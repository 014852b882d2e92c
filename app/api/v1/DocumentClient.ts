import type { Id } from '@/core/ids';
import type { FileResponse } from '../engine/answer';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';
import type { MultiDocPart, MultiDocRequest } from './DocumentClient.types';

export const DocumentClient = defineClient({
  downloadDoc: operation<
    (idLocalDoc: Id, idEtablissement: Id, typeConversation: string, typeMessagerie?: string) => FileResponse | null
  >('GET', '/api/Document/download-doc', 'idLocalDoc idEtablissement typeConversation typeMessagerie?', {
    answer: 'file',
    special: 404,
  }),
  getDocumentFromCouchDb: operation<(url: string) => unknown>('GET', '/api/Document/from-couchdb', 'url'),
  getMultiDoc: operation<(body: MultiDocRequest) => MultiDocPart[] | null>(
    'POST',
    '/api/Document/GetMultiDoc',
    ':body',
    { hasFiles: true },
  ),
  getMultiDocBase64: operation<(body: unknown) => unknown>('POST', '/api/Document/GetMultiDocBase64', ':body'),
  getDocumentExpertBase64: operation<(body: unknown) => unknown>(
    'POST',
    '/api/Document/GetDocumentExpertBase64',
    ':body',
  ),
  getDocumentEquipeRessourceBase64: operation<(body: unknown) => unknown>(
    'POST',
    '/api/Document/GetDocumentEquipeRessourceBase64',
    ':body',
  ),
  getMultiDocFormatAsString: operation<(body: unknown) => unknown>(
    'POST',
    '/api/Document/GetMultiDocFormatAsString',
    ':body',
  ),
  getNextDocConvTypesWithLastRead: operation<(body: unknown) => unknown>(
    'POST',
    '/api/Document/GetNextDocConvTypesWithLastRead',
    ':body',
  ),
  getInfosDocInitial: operation<(body: unknown) => unknown>('POST', '/api/Document/GetInfosDocInitial', ':body'),
});
