import type { Id } from '@/core/ids';
import { defineClient } from '../engine/client';
import type { UploadFile } from '../engine/fileForm/types';
import { operation } from '../engine/operation';

/** A document that the server already holds, to be attached to a working document. */
export interface PieceExistante {
  idDocumentTravail: Id;
  source: Id;
  idEtablissement?: Id;
  idLocalDoc: Id;
  idType?: Id;
  libelle?: string;
}

/** The operations that create a working file give its identifier. */
export const FichierTravailClient = defineClient({
  createFichierTravail: operation<
    (
      idDocumentTravail: Id,
      source: Id,
      idType: Id | undefined,
      idLocalDoc: Id | undefined,
      idEts: Id | undefined,
      file: UploadFile,
    ) => string
  >('POST', '/api/v2/fichiers-travail', 'idDocumentTravail source idType? idLocalDoc? idEts? :file', {
    answer: '201 text',
  }),
  createFichierTravailWithExistingPiece: operation<(piece: PieceExistante) => string>(
    'POST',
    '/api/v2/fichiers-travail/existing',
    ':body',
    { answer: '201 text' },
  ),
  updateFichierTravailType: operation<(source: Id, idFichierTravail: Id, idType: Id) => null>(
    'PUT',
    '/api/v2/fichiers-travail/{source}/{idFichierTravail}/type',
    'source idFichierTravail :body',
    { answer: 'none' },
  ),
  updateFichierTravailDate: operation<(source: Id, idFichierTravail: Id, date: string) => null>(
    'PUT',
    '/api/v2/fichiers-travail/{source}/{idFichierTravail}/date',
    'source idFichierTravail :body',
    { answer: 'none' },
  ),
  deleteFichierTravail: operation<(idFichierTravail: Id, source: Id) => null>(
    'DELETE',
    '/api/v2/fichiers-travail/{source}/{idFichierTravail}',
    'idFichierTravail source',
    { answer: 'none' },
  ),
});
