import { NavigationService } from '@/core/navigation/NavigationService';
import type { RouteName } from '@/core/navigation/routes';
import type { WorkflowType } from '@/core/workflowTypes';

const SCREENS = {
  'create-conversation': 'CreateConversation',
  'create-courrier-ps': 'CreateCourrierPS',
  'create-mss': 'CreateMSS',
  'create-mss-patient': 'CreateMssPatient',
  'create-teleexpertise': 'CreateTeleexpertise',
  'create-demande-appui': 'CreateDemandeAppui',
} as const satisfies Partial<Record<WorkflowType, RouteName>>;

/** The screens on which a new message is created, and those that they open to choose something for it. */
export const CREATION_SCREENS: RouteName[] = [
  ...Object.values(SCREENS),
  ...(['ExistingConvs', 'ModuleRecherchePS', 'ChoixPatient', 'ChoixTypePiece'] as const),
];

/** The screen of a new message; undefined for one that is added to a conversation. */
export const getCreationScreen = (type: WorkflowType | undefined) =>
  type && type in SCREENS ? SCREENS[type as keyof typeof SCREENS] : undefined;

/** Closes the screens of the message being created. A conversation that was opened above them stays. */
export const closeCreation = () => NavigationService.closeAll(CREATION_SCREENS);
