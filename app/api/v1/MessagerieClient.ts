import type { AccountId, Id } from '@/core/ids';
import type { ConversationLight } from '../conversation.types';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';
import type { InfosVisio } from '../v2/VisioClient';
import type { ConversationContenuUpdate, EchangeDeletion, SyntheseConversationRequest } from './MessagerieClient.types';

export const MessagerieClient = defineClient({
  getCountNbConvNonLusParMenu: operation<(idTechPsCible?: AccountId) => unknown>(
    'GET',
    '/api/Messagerie/GetCountNbConvNonLusParMenu',
    'idTechPsCible?',
  ),
  getListeConversationsByIdTechPs: operation<(body: unknown) => unknown>(
    'POST',
    '/api/Messagerie/GetListeConversationsByIdTechPs',
    ':body',
  ),
  getDetailConversationById: operation<
    (
      idTechPsIdentifie: AccountId,
      idConversation: Id,
      marquerCommeLu: boolean,
      depuisMP: boolean,
      type: string,
    ) => unknown
  >(
    'GET',
    '/api/Messagerie/GetDetailConversationById',
    'idTechPsIdentifie idConversation marquerCommeLu depuisMP type',
  ),
  getCountNbEchangesNonLus: operation<(idTechPs: Id, type: string, dateDebut?: string, idConversation?: Id) => unknown>(
    'GET',
    '/api/Messagerie/GetCountNbEchangesNonLus',
    'idTechPs type dateDebut? idConversation?',
  ),
  getListeDocumentsByConversationId: operation<
    (
      idTechPsIdentifie: AccountId,
      idConversation: Id,
      type: string,
      emailMssPsIdentifie?: string,
      source?: string,
    ) => unknown
  >(
    'GET',
    '/api/Messagerie/GetListeDocumentsByConversationId',
    'idTechPsIdentifie idConversation type emailMssPsIdentifie? source?',
  ),
  getFirstConversationWithPatient: operation<(idTechPsIdentifie: AccountId, ippr: Id, type: string) => unknown>(
    'GET',
    '/api/Messagerie/GetFirstConversationWithPatient',
    'idTechPsIdentifie ippr type',
    { special: 204 },
  ),
  updateStatutConversation: operation<(body: unknown) => null>(
    'POST',
    '/api/Messagerie/UpdateStatutConversation',
    ':body',
    { answer: 'none' },
  ),
  syntheseConversation: operation<(body: SyntheseConversationRequest) => null>(
    'POST',
    '/api/Messagerie/SyntheseConversation',
    ':body',
    { answer: 'none' },
  ),
  syntheseConversationTLE: operation<(body: unknown) => null>(
    'POST',
    '/api/Messagerie/SyntheseConversationTLE',
    ':body',
    { answer: 'none' },
  ),
  startVisio: operation<(body: unknown) => unknown>('POST', '/api/Messagerie/StartVisio', ':body'),
  leaveConversation: operation<(body: unknown) => null>('POST', '/api/Messagerie/LeaveConversation', ':body', {
    answer: 'none',
  }),
  updateConversationContenu: operation<(body: ConversationContenuUpdate) => null>(
    'POST',
    '/api/Messagerie/UpdateConversationContenu',
    ':body',
    { answer: 'none' },
  ),
  updateConversationsUtilisateur: operation<(body: unknown) => null>(
    'POST',
    '/api/Messagerie/UpdateConversationsUtilisateur',
    ':body',
    { answer: 'none', special: 400 },
  ),
  setConversationEchangePatientPeutRepondre: operation<(body: unknown) => null>(
    'POST',
    '/api/Messagerie/SetConversationEchangePatientPeutRepondre',
    ':body',
    { answer: 'none' },
  ),
  getListeConversationsByIdTechPs_v2: operation<(body: unknown) => unknown>(
    'POST',
    '/api/Messagerie/GetListeConversationsByIdTechPs_v2',
    ':body',
  ),
  deleteEchange: operation<(body: EchangeDeletion) => null>('PATCH', '/api/Messagerie/DeleteEchange', ':body', {
    answer: 'none',
  }),
  getDetailConversationByIdWithMss: operation<
    (
      idTechPsIdentifie: AccountId,
      idConversation: Id,
      pageSize: number,
      pageIndex: number,
      emailMssPsIdentifie?: string,
      source?: string,
      marquerCommeLu?: boolean,
      depuisMP?: boolean,
      type?: string,
      typeMessagerie?: string,
      search?: string,
    ) => unknown
  >(
    'GET',
    '/api/Messagerie/GetDetailConversationByIdWithMss',
    'idTechPsIdentifie idConversation pageSize pageIndex emailMssPsIdentifie? source? marquerCommeLu? depuisMP? type? typeMessagerie? search?',
  ),
  getInfosVisio: operation<(roomName: string) => InfosVisio | null>('GET', '/api/Messagerie/GetInfosVisio', 'roomName'),
  getCountNbConvNonLusParMenuWithMss: operation<(idTechPsCible?: AccountId) => unknown>(
    'GET',
    '/api/Messagerie/GetCountNbConvNonLusParMenuWithMss',
    'idTechPsCible?',
  ),
  getConversationsByIds: operation<(body: unknown) => unknown>(
    'POST',
    '/api/Messagerie/GetConversationsByIds',
    ':body',
  ),
  getConversationByPSAndPatient: operation<(body: unknown) => unknown>(
    'POST',
    '/api/Messagerie/GetConversationByPSAndPatient',
    ':body',
  ),
  getListeConversationsWithDestinatairesAndPatient: operation<
    (idTechPsList: Id[], pageSize: number, idTechPsIdentifie?: AccountId, idPatient?: Id) => ConversationLight[] | null
  >(
    'GET',
    '/api/Messagerie/GetListeConversationsWithDestinatairesAndPatient',
    'idTechPsList* pageSize idTechPsIdentifie? idPatient?',
  ),
  getListeConversationsByIdTechPs_v2_withMSS: operation<(body: unknown) => unknown>(
    'POST',
    '/api/Messagerie/GetListeConversationsByIdTechPs_v2_withMSS',
    ':body',
  ),
  addMessageToConversation: operation<(body: unknown) => unknown>(
    'POST',
    '/api/Messagerie/AddMessageToConversation',
    ':body',
    { answer: '201 JSON' },
  ),
});
