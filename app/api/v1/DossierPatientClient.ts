import type { AccountId, Id } from '@/core/ids';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

export const DossierPatientClient = defineClient({
  recupererDossierParIdentifiantPatient: operation<
    (idTechPsIdentifie: AccountId, idPatient: Id, idDomaine: Id) => unknown
  >('GET', '/api/DossierPatient/RecupererDossierParIdentifiantPatient', 'idTechPsIdentifie idPatient idDomaine'),
  rechercherPatientTulvoParIPPR: operation<(idTechPsIdentifie: AccountId, ippr: Id) => unknown>(
    'GET',
    '/api/DossierPatient/RechercherPatientTulvoParIPPR',
    'idTechPsIdentifie ippr',
  ),
  doesDossierPatientExistAndIsSupprime: operation<(idTechPsIdentifie: AccountId, ippr: Id) => unknown>(
    'GET',
    '/api/DossierPatient/DoesDossierPatientExistAndIsSupprime',
    'idTechPsIdentifie ippr',
  ),
  createCompteViaPatient: operation<(compte: unknown) => null>(
    'POST',
    '/api/DossierPatient/CreateCompteViaPatient',
    ':body',
    { answer: 'none' },
  ),
});
