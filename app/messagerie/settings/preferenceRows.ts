import type { PreferencesReception } from '@/api/v1/ProfessionnelClient.types';
import {
  _isCourrier,
  _isDemandeAppui,
  _isDGSUrgent,
  _isDisplayPreferenceRDV,
  _isDisplayPreferenceResultat,
  _isMSS,
  _isMSSMessages,
  _isMSSPatient,
  _isTeleExpertise,
} from '@/core/config/featureSwitchboard';

interface PreferenceRow {
  key: keyof PreferencesReception;
  title: string;
  isShown: () => boolean;
  isLocked?: boolean;
}

const preferenceRows: PreferenceRow[] = [
  { key: 'receptionConversation', title: 'Conversations', isShown: () => true, isLocked: true },
  { key: 'receptionCourrier', title: 'Courriers', isShown: _isCourrier },
  { key: 'receptionTeleExpertise', title: 'Téléexpertises', isShown: _isTeleExpertise },
  { key: 'receptionDemandeAppui', title: "Demandes d'appui", isShown: _isDemandeAppui },
  { key: 'receptionMSS', title: 'Mails MSSanté', isShown: _isMSSMessages },
  { key: 'receptionMSS', title: 'MSS', isShown: () => _isMSS() && !_isMSSMessages() },
  { key: 'receptionResultat', title: 'Résultats', isShown: _isDisplayPreferenceResultat },
  { key: 'receptionRendezVous', title: 'Évènements', isShown: _isDisplayPreferenceRDV },
  { key: 'receptionEchangePatient', title: 'Échanges patient', isShown: _isMSSPatient },
  { key: 'receptionDGS', title: 'DGS Urgent', isShown: _isDGSUrgent },
];

export const getPreferenceRows = () => preferenceRows.filter(({ isShown }) => isShown());
