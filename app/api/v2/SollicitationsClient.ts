import type { AccountId, Id } from '@/core/ids';
import type { EtatSollicitation } from '../conversation.types';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

export interface SyntheseConversation {
  idFormulaire?: Id;
  echangesIds: Id[];
  idConversation: Id;
  idTechPsIdentifie: AccountId;
}

export const SollicitationsClient = defineClient({
  syntheseConversationTLE: operation<(synthese: SyntheseConversation) => null>(
    'POST',
    '/api/v2/sollicitations/synthese',
    ':body',
    { answer: 'none' },
  ),
  startSollicitation: operation<(conversation: { idTechPsDelegant: AccountId; idConversation: Id }) => null>(
    'PUT',
    '/api/v2/sollicitations/start/sollicitation',
    ':body',
    { answer: 'none' },
  ),
  setEtatSollicitation: operation<
    (idConversation: Id, etat: EtatSollicitation, auteur: { idTechPsIdentifie: AccountId }) => string
  >('PUT', '/api/v2/sollicitations/conversation/{idConversation}/{etat}', 'idConversation etat :body', {
    answer: '200 text',
  }),
});
