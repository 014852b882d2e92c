import dayjs from 'dayjs';

import type { InfosStatutPs, PsGroupeSuggestion } from '@/api/professionnel.types';
import { getAppConfig } from '@/core/config/appConfig';
import { type Id, isSameId } from '@/core/ids';
import { STATUT_CONNECTION, type StatutConnection } from '../constants';

/** A professional's identifier, which the answers spell in three ways. */
export interface PsIdentifie {
  idTechPS?: Id;
  idTechPs?: Id | null;
  IdTechPS?: Id;
}

export const getIdTechPs = (ps: PsIdentifie): Id | undefined => ps.idTechPS || ps.idTechPs || ps.IdTechPS;

/** The presence, which the app adds to an entry of the directory. */
export interface Presence {
  statut: StatutConnection;
  derniereConsultationMessagerie: string | null;
  messageAbsence: string | null;
}

/** Lists of persons, services and groups. */
export interface PsLists<Personne extends PsIdentifie, Service extends PsIdentifie> {
  personnePhysiqueSuggestions: Personne[];
  serviceSuggestions: Service[];
  groupeSuggestions?: PsGroupeSuggestion[] | null;
  /** Whether a search has reached its limit: there may be others in every list, also in an empty one. */
  isCut?: boolean;
}

const { USER_ACTIF_DELAI_JOURS } = getAppConfig().clientConstant;

/**
 * Whether a professional was active lately. A date in the future counts too, because the clocks
 * of phone and server differ.
 */
export function isPSActif(date: string | null | undefined): boolean {
  return Boolean(date) && dayjs().diff(dayjs(date), 'day') < USER_ACTIF_DELAI_JOURS;
}

export function calculStatut(
  infos: InfosStatutPs | null | undefined,
  id: Id | null | undefined,
  idsOnline: Id[],
): StatutConnection {
  if (infos?.isAbsent) return STATUT_CONNECTION.STATUT_ABSENT;
  if (idsOnline.some((online) => isSameId(online, id))) return STATUT_CONNECTION.STATUT_EN_LIGNE;
  if (isPSActif(infos?.derniereConsultationMessagerie)) return STATUT_CONNECTION.STATUT_USER_ACTIF_Kalyra;
  if (isPSActif(infos?.dernierMailMss || infos?.DernierMailMss)) return STATUT_CONNECTION.STATUT_USER_ACTIF_MSSante;
  return infos?.IsIgnore ? STATUT_CONNECTION.STATUT_IGNORE : STATUT_CONNECTION.STATUT_USER_INACTIF;
}

/** Adds their presence to entries, from the server's records and from the live events. */
export function addPresence<Ps extends PsIdentifie>(
  entries: Ps[],
  records: InfosStatutPs[],
  idsOnline: Id[],
): (Ps & Presence)[] {
  const byId = new Map(records.map((record) => [String(getIdTechPs(record)), record]));
  return entries.map((entry) => {
    const id = getIdTechPs(entry);
    const infos = byId.get(String(id));
    return {
      ...entry,
      statut: calculStatut(infos, id, idsOnline),
      derniereConsultationMessagerie: infos?.derniereConsultationMessagerie || null,
      messageAbsence: infos?.libelleAbsence || null,
    };
  });
}

/** Puts the members of a group in one list. Some have no other identifier than `id`. */
export const addMembres = (groupe: PsGroupeSuggestion) => ({
  ...groupe,
  membres: [...(groupe.membresPP ?? []), ...(groupe.membresPM ?? [])].map((membre) =>
    getIdTechPs(membre) || !membre.id ? membre : { ...membre, idTechPS: String(membre.id) },
  ),
});
