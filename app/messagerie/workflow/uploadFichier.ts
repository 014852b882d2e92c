import type { RequestOptions } from '@/api/engine/client';
import type { DocumentTravailRef } from '@/api/v2/WorkflowClient.types';
import type { Id } from '@/core/ids';
import { FichierTravailService } from '../piecesJointes/FichierTravailService';
import type { Origine } from './workflow.types';

/** Adds an attachment to a working document, and gives the identifier of the new file. */
export async function uploadFichier(
  origine: Origine,
  documentTravail: DocumentTravailRef,
  options?: RequestOptions,
): Promise<Id> {
  const id = await ('file' in origine
    ? FichierTravailService.send(documentTravail, origine.file, options)
    : FichierTravailService.sendExistingFichier(documentTravail, origine.piece, options));
  if (!id) throw new Error('The server gives the file no identifier.');
  return id;
}
