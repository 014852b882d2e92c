import { kalyraApis, kalyraApis_V2 } from '@/api/ApiFactory';
import type { DonneesSollicitation, EtatSollicitation } from '@/api/conversation.types';
import { Api } from '@/api/legacy/Api';
import type { SollicitationCreation, TypeUtilisateurSollicitation } from '@/api/v1/SollicitationClient.types';
import { getAppConfig } from '@/core/config/appConfig';
import type { AccountId, Id } from '@/core/ids';
import { logFailure } from '@/platform/log';
import type { FacturationPsTeleexpertise, NiveauFacturation } from './sollicitation.types';

const { baseAddress, servicesEndpoint } = getAppConfig();
const OLDER_SERVICE = baseAddress.securedServices + servicesEndpoint.sollicitationService;

interface FormAccess {
  idTechPsIdentifie: AccountId;
  idTechPsReceveur: Id;
  idConversation: Id;
  idFormulaire: Id;
  /** "W" to write, "R" only to read. */
  pellowFormAccessMode: 'W' | 'R';
}

/** Requests for tele-expertise and support. Errors are thrown to the caller. */
export class SollicitationService {
  static getSollicitation(idConversation: Id) {
    return Api.get<DonneesSollicitation>(OLDER_SERVICE, `conversation/${encodeURIComponent(idConversation)}`);
  }

  static createSollicitation(idConversation: Id, creation: SollicitationCreation) {
    return kalyraApis.sollicitation.createSollicitation(idConversation, creation);
  }

  static startSollicitation(conversation: { idTechPsDelegant: AccountId; idConversation: Id }) {
    return kalyraApis_V2.sollicitation.startSollicitation(conversation);
  }

  static getPreferencesSollicitation(idTechPsReceveur: Id, typeUtilisateurSollicitation: TypeUtilisateurSollicitation) {
    return kalyraApis.sollicitation.getPreferencesSollicitation(idTechPsReceveur, typeUtilisateurSollicitation);
  }

  /** The caller doesn't wait for this. */
  static saveNumeroFacturation(idTechPsIdentifie: AccountId, numFacturation: string): void {
    kalyraApis.sollicitation
      .saveNumeroFacturationSollicitation(idTechPsIdentifie, numFacturation)
      .catch(logFailure('saveNumeroFacturation'));
  }

  static getNumerosFacturation(ids: Id[]) {
    return kalyraApis.sollicitation.getNumerosFacturationSollicitation(ids);
  }

  static getUrlToOpenPellowForm(access: FormAccess) {
    return kalyraApis.sollicitation.getUrlToOpenPellowForm(
      access.idTechPsIdentifie,
      access.idTechPsReceveur,
      access.idConversation,
      access.idFormulaire,
      access.pellowFormAccessMode,
    );
  }

  static setEtatSollicitation(change: { idConversation: Id; etat: EtatSollicitation; idTechPsIdentifie: AccountId }) {
    const { idConversation, etat, idTechPsIdentifie } = change;
    return kalyraApis_V2.sollicitation.setEtatSollicitation(idConversation, etat, { idTechPsIdentifie });
  }

  static setStatutSollicitation(IdTechPsIdentifie: AccountId, idConversation: Id) {
    return kalyraApis.sollicitation.setStatutEtatSollicitation(idConversation, { IdTechPsIdentifie });
  }

  static facturationFinalisationTelexpertise(
    idTechPsIdentifie: AccountId,
    idConversation: Id,
    cotation: string,
    { Requerant: requerant, Expert: expert }: FacturationPsTeleexpertise,
  ) {
    const facturation = { idTechPsIdentifie, cotation, requerant, expert };
    return kalyraApis.sollicitation.setFacturationTeleexpertise(idConversation, facturation);
  }

  static getFichierFormulairePellowFromIdDoc(idDocument: Id) {
    return Api.get<unknown>(OLDER_SERVICE, `fichier-formulaire/${encodeURIComponent(idDocument)}`);
  }

  static getFacturationLevel() {
    return Api.get<string[] | NiveauFacturation[]>(OLDER_SERVICE, 'niveaux-facturation');
  }

  static getConfigurationPreferencesSollicitation() {
    return kalyraApis.sollicitation.getConfigurationPreferencesSollicitation('Expert');
  }
}
