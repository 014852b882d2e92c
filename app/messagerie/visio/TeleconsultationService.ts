import { Api } from '@/api/legacy/Api';
import { getAppConfig } from '@/core/config/appConfig';

const { baseAddress, servicesEndpoint } = getAppConfig();

/** The older operations of teleconsultation. */
export class TeleconsultationService {
  static startVisioPsExt(IdTeleconsultation: string): Promise<{ roomName?: string } | undefined> {
    const path = `${servicesEndpoint.teleconsultationService}StartVisioPs`;
    return Api.post(baseAddress.securedServices, path, { IdTeleconsultation });
  }
}
