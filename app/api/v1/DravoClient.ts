import type { AccountId, Id } from '@/core/ids';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';
import type { PatientFileActive } from '../v2/PatientsClient.types';
import type {
  AccesBrisDeGlaceCreation,
  AutoHabilitationCreation,
  DistancePatient,
  PatientTrouve,
} from './DravoClient.types';

export const DravoClient = defineClient({
  getPatient: operation<(idTechPsIdentifie: AccountId, ippr: Id) => PatientFileActive | null>(
    'GET',
    '/api/Dravo/GetPatient',
    'idTechPsIdentifie ippr',
  ),
  getListePatientsParMotsClefs: operation<
    (motsClefs: string, maxResult: number, idTechPsIdentifie: AccountId) => PatientTrouve[] | null
  >('GET', '/api/Dravo/GetListePatientsParMotsClefs', 'motsClefs maxResult idTechPsIdentifie'),
  /** The identifiers are sent as one text, joined by commas. */
  getListeDistancePatients: operation<
    (listeIpprs: string, latitude: number, longitude: number) => DistancePatient[] | null
  >('GET', '/api/Dravo/GetListeDistancePatients', 'listeIpprs latitude longitude'),
  createPatient: operation<(idTechPsIdentifie: AccountId, body: unknown) => unknown>(
    'POST',
    '/api/Dravo/CreatePatient',
    'idTechPsIdentifie :body',
  ),
  inscrirePatient: operation<(idTechPsIdentifie: AccountId, body: unknown) => unknown>(
    'POST',
    '/api/Dravo/InscrirePatient',
    'idTechPsIdentifie :body',
  ),
  getEncryptedParams: operation<(body: unknown) => string | null>('POST', '/api/Dravo/GetEncryptedParams', ':body', {
    answer: '200 text',
  }),
  createPatient_v2: operation<(idTechPsIdentifie: AccountId, body: unknown) => unknown>(
    'POST',
    '/api/Dravo/CreatePatient_v2',
    'idTechPsIdentifie :body',
  ),
  searchPatientsForVigilance: operation<(body: unknown) => unknown>(
    'POST',
    '/api/Dravo/SearchPatientsForVigilance',
    ':body',
  ),
  createAutoHabilitation: operation<(body: AutoHabilitationCreation) => unknown>(
    'POST',
    '/api/Dravo/CreateAutoHabilitation',
    ':body',
  ),
  createAccesBrisDeGlace: operation<(body: AccesBrisDeGlaceCreation) => unknown>(
    'POST',
    '/api/Dravo/CreateAccesBrisDeGlace',
    ':body',
  ),
  getListePatients: operation<(idTechPsIdentifie: AccountId, body: unknown) => unknown>(
    'GET',
    '/api/Dravo/GetListePatients',
    'idTechPsIdentifie :body',
  ),
});
