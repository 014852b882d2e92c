import type { AccountId, Id } from '@/core/ids';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';
import type { DocumentTravailDeletion } from './DocumentTravailClient.types';

export const DocumentTravailClient = defineClient({
  getListeDocumentsTravail: operation<(idTechPsIdentifie: AccountId, ippr?: Id, body?: unknown) => unknown>(
    'GET',
    '/api/DocumentTravail/GetListeDocumentsTravail',
    'idTechPsIdentifie ippr? :body',
  ),
  getDocumentTravailById: operation<
    (idDocumentTravail: Id, idTechPsIdentifie: AccountId, typeMessagerie?: string) => unknown
  >('GET', '/api/DocumentTravail/GetDocumentTravailById', 'idDocumentTravail idTechPsIdentifie typeMessagerie?'),
  send: operation<
    (
      idDocumentTravail: Id,
      idTechPsIdentifie: AccountId,
      idEvnPlanning: Id,
      domaineIdLocalDoc: Id,
      ippr?: Id,
      idLocalDoc?: Id,
      typeMessagerie?: string,
    ) => unknown
  >(
    'GET',
    '/api/DocumentTravail/Send',
    'idDocumentTravail idTechPsIdentifie idEvnPlanning domaineIdLocalDoc ippr? idLocalDoc? typeMessagerie?',
  ),
  sendDemandeAvis: operation<
    (
      idTechPsIdentifie: AccountId,
      idDocumentTravail: Id,
      idTechPsExpert: Id,
      modeEquipeRessource: boolean,
      typeMessagerie?: string,
      numeroSecuriteSocialePatient?: string,
    ) => unknown
  >(
    'GET',
    '/api/DocumentTravail/SendDemandeAvis',
    'idTechPsIdentifie idDocumentTravail idTechPsExpert modeEquipeRessource typeMessagerie? numeroSecuriteSocialePatient?',
  ),
  sendReponseAuteur: operation<(body: unknown) => unknown>('POST', '/api/DocumentTravail/SendReponseAuteur', ':body'),
  createDocumentTravail: operation<(body: unknown) => unknown>(
    'POST',
    '/api/DocumentTravail/CreateDocumentTravail',
    ':body',
  ),
  createDocumentTravailSollicitation: operation<(body: unknown) => unknown>(
    'POST',
    '/api/DocumentTravail/sollicitation',
    ':body',
    { answer: '201 JSON' },
  ),
  updateDocumentTravail: operation<(body: unknown) => null>(
    'POST',
    '/api/DocumentTravail/UpdateDocumentTravail',
    ':body',
    { answer: 'none' },
  ),
  deleteDocumentTravail: operation<(body: DocumentTravailDeletion) => null>(
    'POST',
    '/api/DocumentTravail/DeleteDocumentTravail',
    ':body',
    { answer: 'none' },
  ),
  transfererDocument: operation<(body: unknown) => unknown>('POST', '/api/DocumentTravail/TransfererDocument', ':body'),
  transfererDocuments: operation<(body: unknown) => unknown>(
    'POST',
    '/api/DocumentTravail/TransfererDocuments',
    ':body',
  ),
  sendDocumentToConversation: operation<(body: unknown) => unknown>(
    'POST',
    '/api/DocumentTravail/SendDocumentToConversation',
    ':body',
  ),
});
