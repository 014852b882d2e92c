/*
 * Sends a new message straight to the archive of those accounts that chose not to receive its
 * type.
 */
import type { PreferencesReception } from '@/api/v1/ProfessionnelClient.types';
import type { Region } from '../region';
import type { Conversation } from './records';

/**
 * The three types that concern a patient share one preference. A type without an entry is never
 * archived here.
 */
const KEYS: Partial<Record<Conversation['type'], keyof PreferencesReception>> = {
  Conversation: 'receptionConversation',
  Courrier: 'receptionCourrier',
  TeleExpertise: 'receptionTeleExpertise',
  DemandeAppui: 'receptionDemandeAppui',
  MSS: 'receptionMSS',
  Resultat: 'receptionResultat',
  RendezVous: 'receptionRendezVous',
  EchangePatient: 'receptionEchangePatient',
  MSSPatient: 'receptionEchangePatient',
  CourrierPatient: 'receptionEchangePatient',
  DGS: 'receptionDGS',
};

/** Archives a new message for members whose saved preferences don't include its type. */
export function archiveUnwanted({ state }: Region, { type, boites, messages }: Conversation): void {
  const key = KEYS[type];
  for (const boite of boites) {
    const saved = state.receptions.get(boite.idTechPs);
    // An account that saved no preferences keeps everything, and the author's own inbox isn't
    // touched. The flag is only ever set, so an inbox that is already archived stays so.
    if (key && saved && !saved[key] && boite.idTechPs !== messages.at(-1)?.auteur) boite.archivee = true;
  }
}
