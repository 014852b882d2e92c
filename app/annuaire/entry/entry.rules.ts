import { type Id, isSameId } from '@/core/ids';
import { ENVOI_DOCUMENT, NOUVEAU_MSS, NOUVELLE_CONVERSATION, type WorkflowType } from '@/core/workflowTypes';
import { joinDashed, type ListesPs, type Personne } from '../lists/listes.rules';
import { getIdTechPs } from '../presence/presence.rules';

/** Begins the identifier of a person whom only the national directory knows. His national identifier follows. */
const NATIONAL = 'QORB:';

export const REFUSAL =
  "Ce professionnel ne peut pas être sélectionné comme destinataire de ce message car il ne dispose pas d'une adresse MSSanté.";

export function getPlaceLine({ specialite, activityAdresses, villeCP }: Personne): string {
  const first = activityAdresses?.[0];
  return first ? joinDashed(specialite, first.NomSite, first.Ville) : joinDashed(specialite, villeCP);
}

export const getIdsNationaux = ({ idNatList }: Personne): string[] => [idNatList ?? []].flat().filter(Boolean);

export function isFavori(favoris: Partial<ListesPs> | null | undefined, id: Id | undefined): boolean {
  const personnes = favoris?.personnePhysiqueSuggestions ?? [];
  const services = favoris?.serviceSuggestions ?? [];
  if (!String(id).includes(NATIONAL)) return [...personnes, ...services].some((ps) => isSameId(getIdTechPs(ps), id));
  const idNat = String(id).slice(NATIONAL.length);
  return personnes.some((ps) => getIdsNationaux(ps).includes(idNat)) || services.some((ps) => ps.idNat === idNat);
}

interface Situation {
  workflowType?: WorkflowType;
  ajoutConvExitante: boolean;
  /** Whether the edition needs an e-mail address for people who have never used the service. */
  needsAddress: boolean;
}

/** Whether the entry is greyed because it can't receive this kind of message without further data. */
export function isGreyed(ps: Personne, { workflowType, ajoutConvExitante, needsAddress }: Situation): boolean {
  const lacksEmail = needsAddress && !ps.derniereConsultationMessagerie && !ps.email;
  if (ajoutConvExitante) return lacksEmail;
  if (ps.adresseMSS) return false;
  if (workflowType === NOUVELLE_CONVERSATION) return lacksEmail;
  return workflowType === NOUVEAU_MSS || (workflowType === ENVOI_DOCUMENT && needsAddress);
}
