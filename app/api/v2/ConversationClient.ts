import type { AccountId, Id } from '@/core/ids';
import type {
  ConversationDetail,
  ConversationDocument,
  ConversationsList,
  ConversationsQuery,
  InfoPs,
  NbNonLusParType,
  StatutConversationUpdate,
} from '../conversation.types';
import type { FileResponse } from '../engine/answer';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

type ReadConversation = (
  idTechPsIdentifie: AccountId,
  idConversation: Id,
  source: string,
  emailMssPsIdentifie?: string,
  type?: string,
  marquerCommeLu?: boolean,
  pageSize?: number,
  pageIndex?: number,
  search?: string,
) => ConversationDetail;

const READ_CONVERSATION =
  'idTechPsIdentifie idConversation source emailMssPsIdentifie? type? marquerCommeLu? pageSize? pageIndex? search?';

interface AjoutDestinataires {
  idDocumentTravail?: Id;
  destinataires: Id[];
  idTechPsIdentifie: AccountId;
  commentaire: string;
}

export const ConversationClient = defineClient({
  getConversations: operation<(query: ConversationsQuery) => ConversationsList>(
    'POST',
    '/api/v2/conversations',
    ':body',
    { lists: ['data'] },
  ),
  getDetailConversation: operation<ReadConversation>(
    'GET',
    '/api/v2/conversations/{source}/{idConversation}',
    READ_CONVERSATION,
  ),
  getListeDocumentsByConversationId: operation<
    (
      idTechPsIdentifie: AccountId,
      idConversation: Id,
      type: string,
      emailMssPsIdentifie?: string,
      source?: string,
    ) => ConversationDocument[]
  >(
    'GET',
    '/api/v2/conversations/{source}/{idConversation}/documents',
    'idTechPsIdentifie idConversation type emailMssPsIdentifie? source?',
  ),
  countConversationNonLues: operation<(comptes: InfoPs[]) => NbNonLusParType>(
    'POST',
    '/api/v2/conversations/non-lues/count',
    ':body',
  ),
  addMessageToConversation: operation<(idConversation: Id, source: string, message: unknown) => unknown>(
    'POST',
    '/api/v2/conversations/{source}/{idConversation}/add-message',
    'idConversation source :body',
    { answer: '201 JSON' },
  ),
  leaveConversation: operation<(idConversation: Id, source: string, compte: { idTechPsCible: AccountId }) => null>(
    'POST',
    '/api/v2/conversations/{source}/{idConversation}/quitter',
    'idConversation source :body',
    { answer: 'none' },
  ),
  /** Gives the name of the video room. */
  startVisio: operation<(idConversation: Id, source: string, auteur: { infoPsIdentifie: InfoPs }) => string>(
    'POST',
    '/api/v2/conversations/{source}/{idConversation}/start-visio',
    'idConversation source :body',
    { answer: '200 text' },
  ),
  updateStatusConversation: operation<(idConversation: Id, source: string, statut: StatutConversationUpdate) => null>(
    'PUT',
    '/api/v2/conversations/{source}/{idConversation}/status',
    'idConversation source :body',
    { answer: 'none' },
  ),
  getConversationFromContext: operation<ReadConversation>(
    'GET',
    '/api/v2/conversations/{source}/{idConversation}/full',
    READ_CONVERSATION,
  ),
  getMessages: operation<
    (idConversation: Id, source: string, idTechPsIdentifie: AccountId, pageIndex: number, pageSize: number) => unknown
  >(
    'GET',
    '/api/v2/conversations/{source}/{idConversation}/message/{pageIndex}',
    'idConversation source idTechPsIdentifie pageIndex pageSize',
  ),
  updateStatusConversations: operation<(statuts: unknown) => null>('PATCH', '/api/v2/conversations/status', ':body', {
    answer: 'none',
  }),
  downloadTeleExpertiseReport: operation<(idsTechPsList: Id[]) => FileResponse>(
    'GET',
    '/api/v2/conversations/teleexpertise-report',
    'idsTechPsList*',
    { answer: 'file', accept: 'application/json' },
  ),
  addDestinataires: operation<(idConversation: Id, source: string, ajout: AjoutDestinataires) => null>(
    'PATCH',
    '/api/v2/conversations/{source}/{idConversation}/destinataires',
    'idConversation source :body',
    { answer: 'none' },
  ),
  updateReaction: operation<(idEchange: Id, idConversation: Id, modifier: string, reaction: unknown) => null>(
    'PUT',
    '/api/v2/conversations/{idConversation}/{idEchange}/reaction/{modifier}',
    'idEchange idConversation modifier :body',
    { answer: 'none' },
  ),
});
