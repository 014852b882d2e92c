import { kalyraApis } from '@/api/ApiFactory';
import type { AjoutActeurPatient } from '@/api/v1/ActeurDossierPatientClient';
import { readList } from '@/core/answers';
import type { AccountId, Id } from '@/core/ids';

/** The links between patients and the professionals who take part in their care. Errors are thrown to the caller. */
export class ActeurDossierPatientService {
  static getListeActeursPatientsByIppr(idTechPsIdentifie: AccountId, ippr: Id) {
    return kalyraApis.acteurDossierPatient.getListeActeursPatientsByIppr(idTechPsIdentifie, ippr);
  }

  static addPSAsActeur(acteur: AjoutActeurPatient) {
    return kalyraApis.acteurDossierPatient.ajouterActeurPatientPS(acteur);
  }

  static removePSAsActeur(acteur: { idTechPsIdentifie: AccountId; idActeur: Id }) {
    return kalyraApis.acteurDossierPatient.supprimerActeurPatientPS(acteur);
  }

  static async getPatientsFollowByPS(idTechPsIdentifie?: AccountId) {
    return readList(await kalyraApis.acteurDossierPatient.getPatientsSuivisParProfessionnel(idTechPsIdentifie));
  }
}
