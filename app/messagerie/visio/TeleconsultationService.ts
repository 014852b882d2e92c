import { Api } from '@/api/legacy/Api';
import { getAppConfig } from '@/core/config/appConfig';
import type { Id } from '@/core/ids';

const { baseAddress, servicesEndpoint } = getAppConfig();
const { securedServices } = baseAddress;
const { messagerieService, teleconsultationService, traceParticipationService } = servicesEndpoint;

/** The older service for teleconsultations. */
export class TeleconsultationService {
  static generateVisioToken(libelleUser: string, roomName: string) {
    return Api.get(securedServices, `${messagerieService}GetInfosVisio`, { libelleUser, roomName });
  }

  static startVisioPsExt(IdTeleconsultation: string): Promise<{ roomName?: string } | undefined> {
    return Api.post(securedServices, `${teleconsultationService}StartVisioPs`, {
      IdTeleconsultation,
    });
  }

  static SetNewTracePsExt(idTechPs: Id, idTeleconsultation: string, titrePrenomNom: string, idParticipant: string) {
    const trace = { idTechPs, idParticipant, titrePrenomNom, idTeleconsultation };
    return Api.post(securedServices, `${traceParticipationService}SetNewTracePs`, trace);
  }

  static SetDateFinTraceParticipantExt(body: Record<string, unknown>) {
    return Api.postWithoutAddingIdTechPs(
      securedServices,
      `${traceParticipationService}SetDateFinTraceParticipant`,
      body,
    );
  }

  static setStatut(teleconsultationId: string, statut: string | number) {
    return Api.post(securedServices, `${teleconsultationService}SetStatut`, {
      teleconsultationId,
      statut,
    });
  }
}
