import type { AccountId, Id, OwnId } from '@/core/ids';
import type { PersonnePhysiqueSuggestion, ServiceSuggestion } from '../professionnel.types';

export interface SearchCriteria {
  criteriaValue: Id;
  criteriaType: string;
}

export interface SearchPPAndServicesRequest {
  /** The identifier of a chosen place, and the type of place. */
  location?: Id | null;
  locationPhysicalType?: string | null;
  /** A search around a point: "<latitude>|<longitude>|500". */
  locationNear?: string | null;
  /** The typed text; with `searchIdTech`, an identifier. */
  whoFilter: string | null;
  psRecent: null;
  isExpert: boolean;
  isEquipeResource: boolean;
  count: number;
  idTechPsConnecte: OwnId;
  idTechPsIdentifie: AccountId;
  searchIdNat: boolean;
  searchIdTech: boolean;
  filtre: string;
  searchCriterias: SearchCriteria[];
}

export interface QueryWhoRequest {
  whoFilter: string;
  isExpert: boolean;
  isResourceTeam: boolean;
  start: number;
  count: number;
}

export interface WhoSuggestions {
  texteSuggestions: string[];
  personnePhysiqueSuggestions: PersonnePhysiqueSuggestion[];
  serviceSuggestions: ServiceSuggestion[];
}

export interface LieuSuggestion {
  id: Id;
  type: string;
  /** The name; a town has its postal code in brackets. */
  nom: string;
  latitude?: number;
  longitude?: number;
  // Some answers write the same fields like this.
  Id?: Id;
  Type?: string;
}

export interface ProfessionSuggestion {
  id: Id;
  type: string;
  nom: string;
}

export interface ModuleRecherchePSSettings {
  /** How long to wait after the last letter before searching, in milliseconds. */
  queryDebounceTimer?: number;
  LimiteResultatsMobile?: number;
  LimiteSuggestionsMobile?: number;
}

export interface FindPsMssByCriteriaRequest {
  idTechPsIdentifie: AccountId;
  nomPrenom: string;
  professionsIds: Id[];
  specialitesIds: Id[];
  ville?: string | null;
  cp?: string | null;
  maxResult: number;
  filterMorales: boolean | null;
}

export interface FindPsByCriteriaRequest extends FindPsMssByCriteriaRequest {
  teleExpertise: boolean;
  equipeRessource: boolean;
}

/** An entry of the secure-mail directory. */
export interface PsAnnuaireMss {
  idTechPs: string;
  adeli?: string | null;
  rpps?: string | null;
  /** The identifier of the professional's practice. */
  idCarte?: string | null;
  nomNaissance: string;
  prenom: string;
  profession?: { nom: string } | null;
  specialite?: { nom: string } | null;
  ville?: string | null;
  adresse?: string | null;
  emailMSS?: string | null;
  email?: string | null;
  telephoneFixe?: string | null;
  telephoneMobile?: string | null;
  telephoneSecretariat?: string | null;
}

/** Limits a search to "Expert" or "EquipeRessource"; null searches everybody. */
export type FiltreAnnuaire = string | null;

export interface FavorisRequest {
  IdTechPsIdentifie: AccountId;
  Filter?: FiltreAnnuaire;
}

export interface RecentsRequest extends FavorisRequest {
  Quantite: number;
}

export interface PsFavoriUpdate {
  idTechPsIdentifie: AccountId;
  idTechPsDestinataire: Id;
  isFavori: boolean;
}

/** For each type of message: true shows new ones in the inbox, false archives them at once. */
export interface PreferencesReception {
  receptionConversation: boolean;
  receptionTeleExpertise: boolean;
  receptionDemandeAppui: boolean;
  receptionCourrier: boolean;
  receptionMSS: boolean;
  receptionResultat: boolean;
  receptionRendezVous: boolean;
  receptionEchangePatient: boolean;
  receptionDGS: boolean;
}

export interface PreferencesUpdate {
  idTechPsIdentifie: AccountId;
  idTechPsCible: OwnId;
  preferences: PreferencesReception;
}

export interface TypePieceRecent {
  id: Id;
  nom: string;
  categorie?: string;
}

export interface Delegue {
  idTechPs: Id;
  libelle: string;
}
