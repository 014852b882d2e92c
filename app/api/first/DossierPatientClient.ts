/*
 * Makes a client class for the calls under `/api/DossierPatient`: lookups by GET with their ids in
 * the query, and a POST with a JSON body.
 */
import type { Id } from '@/core/ids';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

/**
 * The lookups take several arguments of the same type `Id`, so the compiler can't notice two that
 * are swapped; position alone decides the name each gets.
 */
export const DossierPatientClient = defineClient({
  recupererDossierParIdentifiantPatient: operation<(idTechPsIdentifie: Id, idPatient: Id, idDomaine: Id) => unknown>(
    'GET',
    '/api/DossierPatient/RecupererDossierParIdentifiantPatient',
    'idTechPsIdentifie idPatient idDomaine',
  ),
  rechercherPatientTulvoParIPPR: operation<(idTechPsIdentifie: Id, ippr: Id) => unknown>(
    'GET',
    '/api/DossierPatient/RechercherPatientTulvoParIPPR',
    'idTechPsIdentifie ippr',
  ),
  doesDossierPatientExistAndIsSupprime: operation<(idTechPsIdentifie: Id, ippr: Id) => unknown>(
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
