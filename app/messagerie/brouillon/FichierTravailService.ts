import { Api } from '@/api/legacy/Api';
import { getAppConfig } from '@/core/config/appConfig';
import type { Id } from '@/core/ids';
import type { FichierTravail } from './brouillon.types';

const { baseAddress, servicesEndpoint } = getAppConfig();
const SERVICE = baseAddress.securedServices + servicesEndpoint.fichierTravailService;

/** The attachments of working documents. Failures reach the caller. */
export class FichierTravailService {
  /** Gives the identifier of the new file. */
  static createFichierTravail(fichierTravail: FichierTravail, typeMessagerie: string) {
    return Api.post<Id>(SERVICE, 'CreateFichierTravail', { fichierTravail, typeMessagerie });
  }

  static updateFichierTravail(fichierTravail: FichierTravail, typeMessagerie: string) {
    return Api.post<unknown>(SERVICE, 'UpdateFichierTravail', { fichierTravail, typeMessagerie });
  }

  static deleteFichierTravail(idFichierTravail: Id, typeMessagerie: string) {
    return Api.post<unknown>(SERVICE, 'DeleteFichierTravail', { idFichierTravail, typeMessagerie });
  }
}
