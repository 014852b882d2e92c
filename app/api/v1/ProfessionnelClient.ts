import type { AccountId, Id, OwnId } from '@/core/ids';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';
import type { InfosStatutPs, PsSuggestionLists } from '../professionnel.types';
import type {
  Delegue,
  FavorisRequest,
  FindPsByCriteriaRequest,
  FindPsMssByCriteriaRequest,
  LieuSuggestion,
  ModuleRecherchePSSettings,
  PreferencesReception,
  PreferencesUpdate,
  ProfessionSuggestion,
  PsAnnuaireMss,
  PsFavoriUpdate,
  QueryWhoRequest,
  RecentsRequest,
  SearchPPAndServicesRequest,
  TypePieceRecent,
  WhoSuggestions,
} from './ProfessionnelClient.types';

const SUGGESTIONS = ['personnePhysiqueSuggestions', 'serviceSuggestions', 'groupeSuggestions'];

const search = {
  searchPPAndServices: operation<(body: SearchPPAndServicesRequest) => PsSuggestionLists | null>(
    'POST',
    '/api/Professionnel/SearchPPAndServices',
    ':body',
    { lists: SUGGESTIONS },
  ),
  queryWho: operation<(body: QueryWhoRequest) => WhoSuggestions | null>('POST', '/api/Professionnel/QueryWho', ':body'),
  queryWhere: operation<(body: { whereFilter: string; count: number }) => LieuSuggestion[] | null>(
    'POST',
    '/api/Professionnel/QueryWhere',
    ':body',
  ),
  queryProfession: operation<(body: { professionFilter: string; count: number }) => ProfessionSuggestion[] | null>(
    'POST',
    '/api/Professionnel/QueryProfession',
    ':body',
  ),
  getModuleRecherchePSSettings: operation<() => ModuleRecherchePSSettings | null>(
    'GET',
    '/api/Professionnel/GetModuleRecherchePSSettings',
  ),
  getListFindPsByCriteria: operation<(body: FindPsByCriteriaRequest) => PsSuggestionLists | null>(
    'POST',
    '/api/Professionnel/GetListFindPsByCriteria',
    ':body',
  ),
  getListFindPsMssByCriteria: operation<(body: FindPsMssByCriteriaRequest) => PsAnnuaireMss[] | null>(
    'POST',
    '/api/Professionnel/GetListFindPsMssByCriteria',
    ':body',
  ),
  getListFindPsByNomPrenom: operation<
    (idTechPsIdentifie: AccountId, nomPrenom: string, maxResult: number, teleExpertise: boolean) => unknown
  >('POST', '/api/Professionnel/GetListFindPsByNomPrenom', 'idTechPsIdentifie nomPrenom maxResult teleExpertise'),
  getPSFromAnnuaire: operation<(body: { idsTechPs: Id[] }) => PsSuggestionLists | null>(
    'POST',
    '/api/Professionnel/GetPSFromAnnuaire',
    ':body',
    { lists: SUGGESTIONS },
  ),
  getListePsReduitsByRPPS: operation<(idTechPsIdentifie: AccountId, body: unknown) => unknown>(
    'POST',
    '/api/Professionnel/GetListePsReduitsByRPPS',
    'idTechPsIdentifie :body',
  ),
  getUserInfoFromIdNat: operation<(idNational: string) => unknown>(
    'GET',
    '/api/Professionnel/idNational',
    'idNational',
    { special: 204 },
  ),
  getInformationsUtilisateur: operation<(idTechPsIdentifie: AccountId, idTechPSRecherche: Id) => unknown>(
    'GET',
    '/api/Professionnel/GetInformationsUtilisateur',
    'idTechPsIdentifie idTechPSRecherche',
  ),
  getInformationsUtilisateurMss: operation<(email: string, idTechPsIdentifie: AccountId) => unknown>(
    'GET',
    '/api/Professionnel/GetInformationsUtilisateurMss',
    'email idTechPsIdentifie',
  ),
  getFavorisFromAnnuaire: operation<(body: FavorisRequest) => PsSuggestionLists | null>(
    'POST',
    '/api/Professionnel/GetFavorisFromAnnuaire',
    ':body',
    { lists: SUGGESTIONS },
  ),
  getRecentsFromAnnuaire: operation<(body: RecentsRequest) => PsSuggestionLists | null>(
    'POST',
    '/api/Professionnel/GetRecentsFromAnnuaire',
    ':body',
    { lists: SUGGESTIONS },
  ),
  getListePsFavoris: operation<(teleExpertise: boolean, equipeRessource: boolean) => unknown>(
    'GET',
    '/api/Professionnel/GetListePsFavoris',
    'teleExpertise equipeRessource',
  ),
  getListePsDestinatairesRecents: operation<
    (
      quantite: number,
      teleExpertise: boolean,
      equipeRessource: boolean,
      idTechPsIdentifie: AccountId,
    ) => PsSuggestionLists | null
  >(
    'GET',
    '/api/Professionnel/GetListePsDestinatairesRecents',
    'quantite teleExpertise equipeRessource idTechPsIdentifie',
  ),
  setPsFavori: operation<(body: PsFavoriUpdate) => null>('POST', '/api/Professionnel/SetPsFavori', ':body', {
    answer: 'none',
  }),
  getInfosStatut: operation<(body: { idsTechPS: Id[] }) => InfosStatutPs[] | null>(
    'POST',
    '/api/Professionnel/GetInfosStatut',
    ':body',
  ),
};

const ownAccount = {
  getInformationsPSConnecte: operation<() => unknown>('GET', '/api/Professionnel/GetInformationsPSConnecte'),
  getPreferencesKalyra: operation<(idTechPsIdentifie: AccountId, idTechPsCible: OwnId) => PreferencesReception | null>(
    'GET',
    '/api/Professionnel/GetPreferencesKalyra',
    'idTechPsIdentifie idTechPsCible',
  ),
  setPreferencesKalyra: operation<(body: PreferencesUpdate) => PreferencesReception | null>(
    'POST',
    '/api/Professionnel/SetPreferencesKalyra',
    ':body',
  ),
  getListeTypesPiecesRecents: operation<(idTechPsIdentifie: AccountId) => TypePieceRecent[] | null>(
    'GET',
    '/api/Professionnel/GetListeTypesPiecesRecents',
    'idTechPsIdentifie',
  ),
  getTextConfiguration: operation<(idTechPs: Id) => unknown>(
    'GET',
    '/api/Professionnel/GetTextConfiguration',
    'idTechPs',
  ),
  getGlobalAlertMessage: operation<() => unknown>('GET', '/api/Professionnel/GetGlobalAlertMessage'),
  validateCGU: operation<() => null>('POST', '/api/Professionnel/validate-cgu', '', { answer: 'none' }),
  setAbsence: operation<(body: unknown) => null>('POST', '/api/Professionnel/SetAbsence', ':body', { answer: 'none' }),
  removeAbsence: operation<() => null>('POST', '/api/Professionnel/RemoveAbsence', '', { answer: 'none' }),
  getDelegantsPSConnecte: operation<() => unknown>('GET', '/api/Professionnel/delegants', '', { special: 204 }),
  /** The delegates of anybody, such as an organisation among the members of a conversation. */
  getDeleguesFromPs: operation<(idTechPsIdentifie: Id) => Delegue[]>(
    'GET',
    '/api/Professionnel/delegues/{idTechPsIdentifie}',
    'idTechPsIdentifie',
    { special: 204 },
  ),
  getDelegantsFromPs: operation<(idTechPsIdentifie: AccountId) => unknown>(
    'GET',
    '/api/Professionnel/delegants/{idTechPsIdentifie}',
    'idTechPsIdentifie',
    { special: 204 },
  ),
  isDelegantDiscussion: operation<(body: unknown) => unknown>(
    'POST',
    '/api/Professionnel/IsDelegantDiscussion',
    ':body',
  ),
  isGestionnaireHabilitation: operation<(body: unknown) => unknown>(
    'POST',
    '/api/Professionnel/IsGestionnaireHabilitation',
    ':body',
  ),
};

const upkeepAndPatients = {
  createPsOnTheFly: operation<(body: unknown) => null>('POST', '/api/Professionnel/CreatePsOnTheFly', ':body', {
    answer: 'none',
  }),
  createPSInZervAndInAsWithSynchro: operation<(body: unknown) => unknown>(
    'POST',
    '/api/Professionnel/CreatePSInZervAndInAsWithSynchro',
    ':body',
  ),
  updatePSInZervAndInAsWithSynchro: operation<(body: unknown) => null>(
    'POST',
    '/api/Professionnel/UpdatePSInZervAndInAsWithSynchro',
    ':body',
    { answer: 'none' },
  ),
  updatePSEmailInZervAndInAsWithSynchro: operation<(body: unknown) => null>(
    'POST',
    '/api/Professionnel/UpdatePSEmailInZervAndInAsWithSynchro',
    ':body',
    { answer: 'none' },
  ),
  isPsProscrit: operation<(ippr: Id) => unknown>('GET', '/api/Professionnel/IsPsProscrit', 'ippr'),
  getListePSProscritsPatientByIppr: operation<
    (ippr: Id, idTechPsIdentifie: AccountId, sansGestionDesDroits: boolean) => unknown
  >('GET', '/api/Professionnel/GetListePSProscritsPatientByIppr', 'ippr idTechPsIdentifie sansGestionDesDroits'),
  getListeProfessionnelsActifsByIppr: operation<(ippr: Id, idTechPsIdentifie: AccountId) => unknown>(
    'GET',
    '/api/Professionnel/GetListeProfessionnelsActifsByIppr',
    'ippr idTechPsIdentifie',
  ),
  isHabilitedDossierByIppr: operation<(body: unknown) => unknown>(
    'POST',
    '/api/Professionnel/IsHabilitedDossierByIppr',
    ':body',
  ),
  getFileActive: operation<(idTechPsIdentifie: AccountId) => unknown>(
    'GET',
    '/api/Professionnel/GetFileActive',
    'idTechPsIdentifie',
  ),
  getFileActiveMobile: operation<(idTechPsIdentifie: AccountId, isMobile: boolean) => unknown>(
    'GET',
    '/api/Professionnel/GetFileActiveMobile',
    'idTechPsIdentifie isMobile',
  ),
  getPatientHimself: operation<() => unknown>('GET', '/api/Professionnel/GetPatientHimself'),
};

export const ProfessionnelClient = defineClient({ ...search, ...ownAccount, ...upkeepAndPatients });
