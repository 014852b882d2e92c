import { kalyraApis, kalyraApis_V2 } from '@/api/ApiFactory';
import type {
  FiltreAnnuaire,
  FindPsByCriteriaRequest,
  FindPsMssByCriteriaRequest,
  ModuleRecherchePSSettings,
  PreferencesReception,
} from '@/api/first/ProfessionnelClient.types';
import { Api } from '@/api/legacy/Api';
import type { AbsencePs } from '@/api/v2/ProfessionnelClient.types';
import { getAppConfig } from '@/core/config/appConfig';
import type { Id } from '@/core/ids';

const { baseAddress, constant, servicesEndpoint } = getAppConfig();
const OLDER_SERVICE = baseAddress.securedServices + servicesEndpoint.professionnelService;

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

  static getDelegues(idTechPsIdentifie: Id) {
    return kalyraApis.professionnel.getDeleguesFromPs(idTechPsIdentifie);
  }

  static getPreferencesKalyra(idTechPsIdentifie: Id, idTechPsCible: Id) {
    return kalyraApis.professionnel.getPreferencesKalyra(idTechPsIdentifie, idTechPsCible);
  }

  static setPreferencesKalyra(idTechPsIdentifie: Id, idTechPsCible: Id, preferences: PreferencesReception) {
    return kalyraApis.professionnel.setPreferencesKalyra({ idTechPsIdentifie, idTechPsCible, preferences });
  }

  static getTypesPiecesRecents(idTechPsIdentifie: Id) {
    return kalyraApis.professionnel.getListeTypesPiecesRecents(idTechPsIdentifie);
  }

  static setPsFavori(idTechPsIdentifie: Id, idTechPsDestinataire: Id, isFavori: boolean) {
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

  static getFavorisFromAnnuaire(IdTechPsIdentifie: Id, Filter?: FiltreAnnuaire) {
    return kalyraApis.professionnel.getFavorisFromAnnuaire({ IdTechPsIdentifie, Filter });
  }

  static getRecentsFromAnnuaire(IdTechPsIdentifie: Id, Filter?: FiltreAnnuaire) {
    const Quantite = constant.messagerie.NB_DESTINATAIRES_RECENTS;
    return kalyraApis.professionnel.getRecentsFromAnnuaire({ IdTechPsIdentifie, Quantite, Filter });
  }

  static getPsFromIds(idsTechPs: Id[]) {
    return kalyraApis.professionnel.getPSFromAnnuaire({ idsTechPs });
  }

  static getInfosStatut(idsTechPS: Id[]) {
    return kalyraApis.professionnel.getInfosStatut({ idsTechPS });
  }

  static setAbsence(idTechPs: Id, absence: AbsencePs) {
    return kalyraApis_V2.professionnel.setAbsence(idTechPs, absence);
  }

  static removeAbsence(idTechPs: Id) {
    return kalyraApis_V2.professionnel.removeAbsence(idTechPs);
  }

  static createPsOnFly(ps: NewPs) {
    return Api.post(OLDER_SERVICE, 'CreatePsOnTheFly', ps);
  }

  static updateEmailForPS(idTechPsCible: Id, email: string) {
    const body = { idTechPsCible, email, isEmailNotification: true };
    return Api.post(OLDER_SERVICE, 'UpdatePSEmailInZervAndInAswithSynchro', body);
  }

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
