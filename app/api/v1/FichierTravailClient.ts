import type { AccountId, Id } from '@/core/ids';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

export const FichierTravailClient = defineClient({
  getFichierTravailById: operation<
    (idFichierTravail: Id, idTechPsIdentifie: AccountId, typeMessagerie?: string) => unknown
  >('GET', '/api/FichierTravail/GetFichierTravailById', 'idFichierTravail idTechPsIdentifie typeMessagerie?'),
  createFichierTravail: operation<(body: unknown) => string | null>(
    'POST',
    '/api/FichierTravail/CreateFichierTravail',
    ':body',
    { answer: '200 text' },
  ),
  updateFichierTravail: operation<(body: unknown) => string | null>(
    'POST',
    '/api/FichierTravail/UpdateFichierTravail',
    ':body',
    { answer: '200 text' },
  ),
  deleteFichierTravail: operation<(body: unknown) => null>(
    'POST',
    '/api/FichierTravail/DeleteFichierTravail',
    ':body',
    { answer: 'none' },
  ),
  createFichierTravailFromUrl: operation<(body: unknown) => string | null>(
    'POST',
    '/api/FichierTravail/CreateFichierTravailFromUrl',
    ':body',
    { answer: '200 text' },
  ),
  updateNomFichierTravail: operation<(body: unknown) => unknown>(
    'POST',
    '/api/FichierTravail/UpdateNomFichierTravail',
    ':body',
  ),
});
