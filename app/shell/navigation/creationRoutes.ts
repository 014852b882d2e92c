import { PlaceholderScreen } from '../PlaceholderScreen';
import type { RouteTable } from './routeTable';

// Routes that the messaging stack and the patient stack both declare.

export const createConversationStack: RouteTable = {
  CreateConversation: { screen: () => PlaceholderScreen, title: 'Nouvelle conversation' },
};

export const createMSSStack: RouteTable = {
  CreateMSS: { screen: () => PlaceholderScreen, title: 'Nouveau mail sécurisé' },
};

export const moduleRecherchePSStack: RouteTable = {
  ModuleRecherchePS: { screen: () => PlaceholderScreen, title: 'Destinataires' },
};

export const fileActiveScreenStack: RouteTable = {
  ChoixPatient: { screen: () => PlaceholderScreen, title: 'Choix du patient' },
};
