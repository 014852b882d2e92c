import type { AccountId, Id } from '@/core/ids';
import type { DonneesSollicitation, EtatSollicitation } from '../conversation.types';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';
import type {
  ConfigurationPreferencesSollicitation,
  FacturationTeleexpertise,
  PreferenceSollicitation,
  SollicitationCreation,
  TypeUtilisateurSollicitation,
} from './SollicitationClient.types';

export const SollicitationClient = defineClient({
  getPreferencesSollicitation: operation<
    (idTechPsReceveur: Id, typeUtilisateurSollicitation: TypeUtilisateurSollicitation) => PreferenceSollicitation
  >('GET', '/api/sollicitation/preferences-sollicitation', 'idTechPsReceveur typeUtilisateurSollicitation', {
    special: 204,
  }),
  getUrlToCreatePellowForm: operation<
    (
      idTechPsIdentifie: AccountId,
      idTechPsReceveur: Id,
      ippr: Id,
      idConversation: Id,
      idFichePellow: Id,
      numeroSecuriteSocialePatient?: string,
    ) => string | null
  >(
    'GET',
    '/api/sollicitation/conversation/{idConversation}/url-create-pellow-form',
    'idTechPsIdentifie idTechPsReceveur ippr idConversation idFichePellow numeroSecuriteSocialePatient?',
    { answer: '200 text' },
  ),
  getUrlToOpenPellowForm: operation<
    (
      idTechPsIdentifie: AccountId,
      idTechPsReceveur: Id,
      idConversation: Id,
      idFormulaire: Id,
      pellowFormAccessMode: 'R' | 'W',
    ) => string | null
  >(
    'GET',
    '/api/sollicitation/conversation/{idConversation}/url-open-pellow-form',
    'idTechPsIdentifie idTechPsReceveur idConversation idFormulaire pellowFormAccessMode',
    { answer: '200 text' },
  ),
  createSollicitation: operation<(idConversation: Id, body: SollicitationCreation) => DonneesSollicitation | null>(
    'POST',
    '/api/sollicitation/conversation/{idConversation}',
    'idConversation :body',
    { answer: '201 JSON' },
  ),
  setStatutEtatSollicitation: operation<
    (idConversation: Id, body: { IdTechPsIdentifie: AccountId }) => EtatSollicitation | null
  >('PUT', '/api/sollicitation/conversation/{idConversation}/statut/etatSollicitation', 'idConversation :body'),
  setFacturationTeleexpertise: operation<(idConversation: Id, body: FacturationTeleexpertise) => null>(
    'POST',
    '/api/sollicitation/teleexpertise/{idConversation}/facturation',
    'idConversation :body',
    { answer: 'none' },
  ),
  getNiveauxFacturationSollicitation: operation<() => unknown>('GET', '/api/sollicitation/niveaux-facturation'),
  /** The request's body is the billing number alone. */
  saveNumeroFacturationSollicitation: operation<(idTechPsIdentifie: AccountId, body: string) => null>(
    'PUT',
    '/api/sollicitation/{idTechPsIdentifie}/numero-facturation',
    'idTechPsIdentifie :body',
    { answer: 'none' },
  ),
  /** Gives the billing numbers, by the identifier of the professional. */
  getNumerosFacturationSollicitation: operation<(listeIdTechPsCible: Id[]) => Partial<Record<string, string>> | null>(
    'GET',
    '/api/sollicitation/numeros-facturation',
    'listeIdTechPsCible*',
  ),
  savePreferencesSollicitation: operation<(idTechPsIdentifie: AccountId, body: unknown) => unknown>(
    'POST',
    '/api/sollicitation/{idTechPsIdentifie}',
    'idTechPsIdentifie :body',
  ),
  getConfigurationPreferencesSollicitation: operation<
    (typeUtilisateur: TypeUtilisateurSollicitation) => ConfigurationPreferencesSollicitation
  >('GET', '/api/sollicitation/configuration', 'typeUtilisateur', { special: 204 }),
  getDocumentPrerequisSollicitation: operation<
    (idFichierSollicitation: Id, typeUtilisateurSollicitation: TypeUtilisateurSollicitation) => unknown
  >(
    'GET',
    '/api/sollicitation/fichier/{idFichierSollicitation}',
    'idFichierSollicitation typeUtilisateurSollicitation',
  ),
  getFichierFormulairePellowFromIdDoc: operation<(idDocument: Id) => unknown>(
    'GET',
    '/api/sollicitation/fichier-formulaire/{idDocument}',
    'idDocument',
    { hasFiles: true },
  ),
});
