import { CreateCourrierPS } from '@/messagerie/courrier/CreateCourrierPS';
import { CreateMssPatient } from '@/messagerie/creation/CreateMssPatient';
import { CreateDemandeAppui, CreateTeleexpertise } from '@/messagerie/creation/CreateSollicitation';
import { ExistingConvsScreen } from '@/messagerie/creation/ExistingConvsScreen';
import { FinalisationTeleexpertiseScreen } from '@/messagerie/demande/FinalisationTeleexpertiseScreen';
import { VisionneuseDocumentScreen } from '@/messagerie/documents/VisionneuseDocumentScreen';
import { EchangesPatientScreen } from '@/messagerie/echangePatient/EchangesPatientScreen';
import { CustomNavigationBar } from '@/messagerie/home/CustomNavigationBar';
import { BoiteReceptionScreen } from '@/messagerie/inbox/BoiteReceptionScreen';
import { ChoixDestinatairesScreen } from '@/messagerie/membres/ChoixDestinatairesScreen';
import { MSSScreen } from '@/messagerie/mail/MSSScreen';
import { AbsenceScreen } from '@/messagerie/settings/AbsenceScreen';
import { ParameterScreen } from '@/messagerie/settings/ParameterScreen';
import { PreferencesScreen } from '@/messagerie/settings/PreferencesScreen';
import { ConversationScreen } from '@/messagerie/thread/ConversationScreen';
import { ChoixTypePieceScreen } from '@/messagerie/typePiece/ChoixTypePieceScreen';
import { conversationHeader } from './conversationHeader';
import {
  createConversationStack,
  createMSSStack,
  fileActiveScreenStack,
  moduleRecherchePSStack,
} from './creationRoutes';
import { RouteStack, type RouteTable } from './routeTable';
import { standardHeader } from './standardHeader';

const ROUTES: RouteTable = {
  BoiteReception: {
    screen: () => BoiteReceptionScreen,
    options: { headerTitle: () => <CustomNavigationBar tab="messagerie" />, headerTitleAlign: 'left' },
  },
  Conversation: { screen: () => ConversationScreen, options: conversationHeader('Conversation') },

  EchangePatient: { screen: () => EchangesPatientScreen, options: conversationHeader('EchangePatient') },
  MSS: { screen: () => MSSScreen, options: conversationHeader('MSS') },

  VisionneuseDocument: { screen: () => VisionneuseDocumentScreen, title: ({ doc }) => doc.nomDocument },

  ChoixDestinataires: { screen: () => ChoixDestinatairesScreen, title: 'Destinataires' },

  ...createConversationStack,
  ...createMSSStack,
  ...moduleRecherchePSStack,
  ...fileActiveScreenStack,
  CreateMssPatient: { screen: () => CreateMssPatient, title: 'Nouvel échange avec un usager' },
  ExistingConvs: { screen: () => ExistingConvsScreen, title: 'Conversations existantes' },

  CreateCourrierPS: { screen: () => CreateCourrierPS, title: 'Nouvel envoi de document' },
  ChoixTypePiece: {
    screen: () => ChoixTypePieceScreen,
    getId: ({ idTemp, level = 0 }) => `${idTemp} ${level}`,
    title: ({ parent }) => parent?.label ?? 'Type de document',
  },

  CreateTeleexpertise: { screen: () => CreateTeleexpertise, title: 'Nouvelle téléexpertise' },
  CreateDemandeAppui: { screen: () => CreateDemandeAppui, title: "Nouvelle demande d'appui" },
  FinalisationExpertise: { screen: () => FinalisationTeleexpertiseScreen, title: 'Finalisation de la téléexpertise' },

  Preferences: { screen: () => PreferencesScreen, title: 'Paramètres de la boîte de réception' },
  Parameters: { screen: () => ParameterScreen, title: 'Paramètres' },
  Absence: { screen: () => AbsenceScreen },
};

export function MessagerieStack() {
  return <RouteStack routes={ROUTES} screenOptions={{ ...standardHeader(' '), gestureEnabled: false }} />;
}
