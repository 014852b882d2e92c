/*
 * Gathers the calls about professionals behind static methods that keep no state and return the
 * promise of the call as it is. Most go through the typed clients, where the V2 client serves the
 * connected professional's information and the absences. The others name an operation of the older
 * service and pass its body through `Api`. Nothing is retried, cached or converted here, so
 * callers such as the presence actions deal with failures and missing answers themselves.
 */
import { kalyraApis, kalyraApis_V2 } from '@/api/ApiFactory';
import { Api } from '@/api/legacy/Api';
import type {
  FiltreAnnuaire,
  FindPsByCriteriaRequest,
  FindPsMssByCriteriaRequest,
  ModuleRecherchePSSettings,
  PreferencesReception,
} from '@/api/v1/ProfessionnelClient.types';
import type { AbsencePs } from '@/api/v2/ProfessionnelClient.types';
import { getAppConfig } from '@/core/config/appConfig';
import type { AccountId, Id, OwnId } from '@/core/ids';

/**
 * Read once, when the module is first loaded.
 */
const { baseAddress, constant, servicesEndpoint } = getAppConfig();
const OLDER_SERVICE = baseAddress.securedServices + servicesEndpoint.professionnelService;

/**
 * The object is sent as it is, so the spelling of these keys, capitals included, is part of the
 * request.
 */
interface NewPs {
  IdentifiantGipCps?: string;
  Nom?: string;
  Prenom?: string;
  Email?: string | null;
  EstMoral?: boolean;
  IdTechPs?: Id;
}

/** The messaging back end's operations on professionals. Errors are thrown to the caller. */
export class ProfessionnelsService {
  static getInformationsPsConnecte() {
    return kalyraApis_V2.professionnel.getInformationsPSConnecte();
  }

  static getDelegues(idTechPs: Id) {
    return kalyraApis.professionnel.getDeleguesFromPs(idTechPs);
  }

  static getPreferencesKalyra(idTechPsIdentifie: AccountId, idTechPsCible: OwnId) {
    return kalyraApis.professionnel.getPreferencesKalyra(idTechPsIdentifie, idTechPsCible);
  }

  /**
   * Three separate arguments become one request object by shorthand: the parameter names are the
   * request's keys, and renaming one changes what is sent. The same holds for `setPsFavori`.
   */
  static setPreferencesKalyra(idTechPsIdentifie: AccountId, idTechPsCible: OwnId, preferences: PreferencesReception) {
    return kalyraApis.professionnel.setPreferencesKalyra({ idTechPsIdentifie, idTechPsCible, preferences });
  }

  static getTypesPiecesRecents(idTechPsIdentifie: AccountId) {
    return kalyraApis.professionnel.getListeTypesPiecesRecents(idTechPsIdentifie);
  }

  static setPsFavori(idTechPsIdentifie: AccountId, idTechPsDestinataire: Id, isFavori: boolean) {
    return kalyraApis.professionnel.setPsFavori({ idTechPsIdentifie, idTechPsDestinataire, isFavori });
  }

  static findPsByCriteria(criteria: FindPsByCriteriaRequest) {
    return kalyraApis.professionnel.getListFindPsByCriteria(criteria);
  }

  static findPsMssByCriteria(criteria: FindPsMssByCriteriaRequest) {
    return kalyraApis.professionnel.getListFindPsMssByCriteria(criteria);
  }

  static validateCGU() {
    return kalyraApis.professionnel.validateCGU();
  }

  /**
   * The parameters begin with a capital because they become the keys of the request by shorthand.
   */
  static getFavorisFromAnnuaire(IdTechPsIdentifie: AccountId, Filter?: FiltreAnnuaire) {
    return kalyraApis.professionnel.getFavorisFromAnnuaire({ IdTechPsIdentifie, Filter });
  }

  /**
   * The number of recent recipients comes from the configuration; the caller can narrow the list
   * with `Filter` but can't ask for more.
   */
  static getRecentsFromAnnuaire(IdTechPsIdentifie: AccountId, Filter?: FiltreAnnuaire) {
    const Quantite = constant.messagerie.NB_DESTINATAIRES_RECENTS;
    return kalyraApis.professionnel.getRecentsFromAnnuaire({ IdTechPsIdentifie, Quantite, Filter });
  }

  static getPsFromIds(idsTechPs: Id[]) {
    return kalyraApis.professionnel.getPSFromAnnuaire({ idsTechPs });
  }

  /**
   * Callers must not count on one record for each identifier: `addPresence` matches records by
   * identifier, not by position, and an absent answer is read as an empty list.
   */
  static getInfosStatut(idsTechPS: Id[]) {
    return kalyraApis.professionnel.getInfosStatut({ idsTechPS });
  }

  /**
   * The presence actions read the status again a little after this call and after `removeAbsence`,
   * even when the call has failed.
   */
  static setAbsence(idTechPs: OwnId, absence: AbsencePs) {
    return kalyraApis_V2.professionnel.setAbsence(idTechPs, absence);
  }

  static removeAbsence(idTechPs: OwnId) {
    return kalyraApis_V2.professionnel.removeAbsence(idTechPs);
  }

  static createPsOnFly(ps: NewPs) {
    return Api.post(OLDER_SERVICE, 'CreatePsOnTheFly', ps);
  }

  /**
   * The notification flag is fixed here: a caller can't change the address without sending
   * `isEmailNotification` as true.
   */
  static updateEmailForPS(idTechPsCible: Id, email: string) {
    const body = { idTechPsCible, email, isEmailNotification: true };
    return Api.post(OLDER_SERVICE, 'UpdatePSEmailInZervAndInAswithSynchro', body);
  }

  /**
   * The type argument describes the expected answer; nothing here checks it at run time. This goes
   * for the two methods below as well.
   */
  static getSettingsSearch() {
    return Api.get<ModuleRecherchePSSettings>(OLDER_SERVICE, 'GetModuleRecherchePSSettings');
  }

  static getPatientHimself() {
    return Api.get<Record<string, unknown>>(OLDER_SERVICE, 'GetPatientHimself');
  }

  static getTextConfiguration() {
    return Api.get<Record<string, string | undefined>>(OLDER_SERVICE, 'GetTextConfiguration');
  }
}
