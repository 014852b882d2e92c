import { kalyraApis } from '@/api/ApiFactory';
import type { AjoutActeurPatient } from '@/api/first/ActeurDossierPatientClient';
import type { Id } from '@/core/ids';

/** The links between patients and the professionals who take part in their care. Errors are thrown to the caller. */
export class ActeurDossierPatientService {
  static getListeActeursPatientsByIppr(idTechPsIdentifie: Id, ippr: Id) {
    return kalyraApis.acteurDossierPatient.getListeActeursPatientsByIppr(idTechPsIdentifie, ippr);
  }

  static addPSAsActeur(acteur: AjoutActeurPatient) {
    return kalyraApis.acteurDossierPatient.ajouterActeurPatientPS(acteur);
  }

  static removePSAsActeur(acteur: { idTechPsIdentifie: Id; idActeur: Id }) {
    return kalyraApis.acteurDossierPatient.supprimerActeurPatientPS(acteur);
  }

  static getPatientsFollowByPS(idTechPsIdentifie?: Id) {
    return kalyraApis.acteurDossierPatient.getPatientsSuivisParProfessionnel(idTechPsIdentifie);
  }
}
