import type {
  LieuSuggestion,
  ProfessionSuggestion,
  PsAnnuaireMss,
  SearchCriteria,
} from '@/api/v1/ProfessionnelClient.types';
import { readName } from '@/core/helpers/typed';
import { EQUIPE_RESSOURCE, NOUVEAU_MSS, TELE_EXPERTISE, type WorkflowType } from '@/core/workflowTypes';
import { FILTRES_VALUES, type FiltreRecherche } from '../constants';
import { joinDashed, type ListesPs, type Personne } from '../lists/listes.rules';

const { FILTRE_TOUS, FILTRE_PP, FILTRE_SERVICE, FILTRE_EXPERT, FILTRE_EQUIPE_RESSOURCE } = FILTRES_VALUES;

/** The criterion for a place that was typed rather than chosen. */
export const TYPED_PLACE = 'locationlabel';

export const getLieuId = (lieu: LieuSuggestion) => lieu.id ?? lieu.Id;
export const getLieuType = (lieu: LieuSuggestion) => lieu.type ?? lieu.Type;

/** The position of a place. A coordinate of zero means that it isn't known. */
export const getPoint = (lieu: LieuSuggestion | null) =>
  lieu?.latitude && lieu.longitude ? { Latitude: lieu.latitude, Longitude: lieu.longitude } : null;

interface Form {
  who: string | null;
  lieu: LieuSuggestion | null;
  /** The typed place; empty in editions where a place must be chosen. */
  typedPlace: string;
  profession: ProfessionSuggestion | null;
}

export function getSearchCriterias({ who, lieu, typedPlace, profession }: Form): SearchCriteria[] {
  const criterias: SearchCriteria[] = [];
  const [name, place] = [readName(who), readName(typedPlace)];
  if (name) criterias.push({ criteriaValue: name, criteriaType: 'nomprenom' });
  if (lieu) criterias.push({ criteriaValue: getLieuId(lieu), criteriaType: getLieuType(lieu) });
  else if (place) criterias.push({ criteriaValue: place, criteriaType: TYPED_PLACE });
  if (profession) criterias.push({ criteriaValue: profession.id, criteriaType: profession.type });
  return criterias;
}

/** The possible filters. The first one is selected when the picker opens. */
export function getFiltres(type: WorkflowType | undefined, hasExperts: boolean): FiltreRecherche[] {
  if (type === EQUIPE_RESSOURCE) return [FILTRE_EQUIPE_RESSOURCE];
  if (type === TELE_EXPERTISE) return [FILTRE_EXPERT];
  const ordinary = [FILTRE_TOUS, FILTRE_PP, FILTRE_SERVICE];
  return hasExperts && type !== NOUVEAU_MSS ? [...ordinary, FILTRE_EXPERT, FILTRE_EQUIPE_RESSOURCE] : ordinary;
}

/**
 * Keeps persons, services or both, as the filter says. The server always searches for both, and may leave out a list.
 */
export const filtrerPPouService = <Listes extends ListesPs>(listes: Listes, { value }: FiltreRecherche): Listes => ({
  ...listes,
  personnePhysiqueSuggestions: value === FILTRE_SERVICE.value ? [] : (listes.personnePhysiqueSuggestions ?? []),
  serviceSuggestions: value === FILTRE_PP.value ? [] : (listes.serviceSuggestions ?? []),
  groupeSuggestions: listes.groupeSuggestions ?? [],
});

/** The town and the postal code of a search, which the secure-mail directory wants separately. */
export function splitLieu(lieu: LieuSuggestion | null, criterias: SearchCriteria[]): { ville: string; cp: string } {
  if (!lieu) {
    const typed = String(criterias.find(({ criteriaType }) => criteriaType === TYPED_PLACE)?.criteriaValue ?? '');
    return /^\d+$/.test(typed) ? { ville: '', cp: typed } : { ville: typed, cp: '' };
  }
  const [, ville, cp] = /^(.*?) \(([^)]*)/.exec(lieu.nom) ?? [];
  if (cp === undefined) throw new Error('This place has no postal code.');
  return { ville, cp };
}

export const convertPSToPP = (record: PsAnnuaireMss): Personne => ({
  idTechPS: record.idTechPs,
  idTechPs: record.idTechPs,
  idNatList: [record.adeli, record.rpps].flatMap((id) => id || []),
  idExercice: record.idCarte ?? undefined,
  titre: '',
  nom: record.nomNaissance?.toUpperCase() ?? '',
  prenom: record.prenom?.toUpperCase() ?? '',
  specialite: joinDashed(record.profession?.nom, record.specialite?.nom),
  villeCP: record.ville?.toUpperCase(),
  adressePostale: record.adresse ?? undefined,
  adresseMSS: record.emailMSS,
  email: record.email,
  telephoneFixe: record.telephoneFixe ?? undefined,
  telephoneMobile: record.telephoneMobile ?? undefined,
  telephoneSecretariat: record.telephoneSecretariat ?? undefined,
});

export const convertListPSToListPP = (records: PsAnnuaireMss[] | null | undefined): ListesPs => ({
  personnePhysiqueSuggestions: (records ?? []).map(convertPSToPP),
  serviceSuggestions: [],
});
