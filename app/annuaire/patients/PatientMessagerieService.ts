import { kalyraApis, kalyraApis_V2 } from '@/api/ApiFactory';
import { readName } from '@/core/helpers/typed';
import type { AccountId, Id } from '@/core/ids';
import { TokenService } from '@/auth/services/TokenService';

const MAX_PATIENTS = 50;

/** The messaging back end's operations on patients. Errors are thrown to the caller. */
export class PatientMessagerieService {
  static getFileActive(idTechPsCible: AccountId) {
    return kalyraApis_V2.patient.getPatientsParPS(idTechPsCible);
  }

  static getListeDistancePatients(ipprs: string, latitude: number, longitude: number) {
    return kalyraApis.dravo.getListeDistancePatients(ipprs, latitude, longitude);
  }

  static getListePatientsParMotsClefs(motsClefs: string, idTechPsIdentifie: AccountId) {
    return kalyraApis.dravo.getListePatientsParMotsClefs(readName(motsClefs), MAX_PATIENTS, idTechPsIdentifie);
  }

  static getPatient(idTechPsIdentifie: AccountId, ippr: Id) {
    return kalyraApis.dravo.getPatient(idTechPsIdentifie, ippr);
  }

  static verifyQslAccess(ippr: Id) {
    return kalyraApis_V2.patient.verifyQslAccount(ippr);
  }

  /** Opens the web page that creates the patient's account on the portal. Without an address nothing opens. */
  static async openQslCreationPage(ippr: Id, address: string | undefined): Promise<void> {
    if (!address) return;
    const page = address.replace('{idPatient}', () => encodeURIComponent(ippr));
    await TokenService.openLinkWithTokenIfNeeded(page, true);
  }
}
