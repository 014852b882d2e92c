import type { Id } from '@/core/ids';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';
import type {
  CreateConversationRequest,
  CreateCourrierRequest,
  CreateMssPatientRequest,
  CreateMssRequest,
  CreateSollicitationRequest,
  DocumentTravailRef,
  InitSollicitationFormulaireRequest,
  NouvelleConversation,
  SendMessageRequest,
} from './WorkflowClient.types';

const CREATED = { answer: '201 JSON' } as const;

export const WorkflowClient = defineClient({
  initDocumentTravail: operation<(type: string) => DocumentTravailRef>(
    'POST',
    '/api/v2/workflows/init/{type}/document-travail',
    'type',
    CREATED,
  ),
  initSollicitationFormulaire: operation<
    (request: InitSollicitationFormulaireRequest) => { urlFormulaire: string; idConversation: Id }
  >('POST', '/api/v2/workflows/init/sollicitation', ':body', CREATED),
  sendCreateConversation: operation<(request: CreateConversationRequest) => NouvelleConversation>(
    'POST',
    '/api/v2/workflows/create/conversation',
    ':body',
    CREATED,
  ),
  sendCreateMssPatient: operation<(request: CreateMssPatientRequest) => unknown>(
    'POST',
    '/api/v2/workflows/create/mss-patient',
    ':body',
    CREATED,
  ),
  sendCreateMss: operation<(request: CreateMssRequest) => unknown>(
    'POST',
    '/api/v2/workflows/create/mss',
    ':body',
    CREATED,
  ),
  sendCreateCourrier: operation<(request: CreateCourrierRequest) => unknown>(
    'POST',
    '/api/v2/workflows/create/courrier',
    ':body',
    CREATED,
  ),
  sendCreateSollicitation: operation<(request: CreateSollicitationRequest) => NouvelleConversation>(
    'POST',
    '/api/v2/workflows/create/sollicitation',
    ':body',
    CREATED,
  ),
  sendMessage: operation<(request: SendMessageRequest) => unknown>(
    'POST',
    '/api/v2/workflows/create/message',
    ':body',
    CREATED,
  ),
});
