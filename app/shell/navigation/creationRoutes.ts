import { FileActiveScreen } from '@/annuaire/fileActive/FileActiveScreen';
import { ChoixDestinatairesWorkflowScreen } from '@/messagerie/creation/ChoixDestinatairesWorkflowScreen';
import { CreateConversation } from '@/messagerie/creation/CreateConversation';
import { CreateMSS } from '@/messagerie/creation/CreateMSS';
import type { RouteTable } from './routeTable';

// The routes for creating a conversation, which the messaging stack and the patient stack both have.

export const createConversationStack: RouteTable = {
  CreateConversation: { screen: () => CreateConversation, title: 'Nouvelle conversation' },
};

export const createMSSStack: RouteTable = {
  CreateMSS: { screen: () => CreateMSS, title: 'Nouveau mail sécurisé' },
};

export const moduleRecherchePSStack: RouteTable = {
  ModuleRecherchePS: { screen: () => ChoixDestinatairesWorkflowScreen, title: 'Destinataires' },
};

export const fileActiveScreenStack: RouteTable = {
  ChoixPatient: { screen: () => FileActiveScreen, title: 'Choix du patient' },
};
