import type { AccountId, Id } from '@/core/ids';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

/** The link that makes a professional a care actor of a patient. */
export interface ActeurPatient {
  ippr: string;
  idActeurPatient: Id;
}

export interface AjoutActeurPatient {
  idTechPsIdentifie: AccountId;
  ippr: Id;
  idStatutActeur: number;
  delaiRecurrenceJour: number;
  habiliter: boolean;
}

export const ActeurDossierPatientClient = defineClient({
  getListeActeursPatientsByIppr: operation<(idTechPsIdentifie: AccountId, ippr: Id) => { idTechPs: Id }[]>(
    'GET',
    '/api/ActeurDossierPatient/GetListeActeursPatientsByIppr',
    'idTechPsIdentifie ippr',
  ),
  getPatientsSuivisParProfessionnel: operation<(idTechPsIdentifie?: AccountId) => ActeurPatient[]>(
    'GET',
    '/api/ActeurDossierPatient/GetPatientsSuivisParProfessionnel',
    'idTechPsIdentifie?',
  ),
  ajouterActeurPatientPS: operation<(acteur: AjoutActeurPatient) => unknown>(
    'POST',
    '/api/ActeurDossierPatient/AjouterActeurPatientPS',
    ':body',
  ),
  supprimerActeurPatientPS: operation<(acteur: { idTechPsIdentifie: AccountId; idActeur: Id }) => null>(
    'POST',
    '/api/ActeurDossierPatient/SupprimerActeurPatientPS',
    ':body',
    { answer: 'none' },
  ),
});
