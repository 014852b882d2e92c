import type { Id } from '@/core/ids';

/** An attachment, with the field names of the server. */
export interface FichierTravail {
  NomFichierTravail: string;
  MimeType: string;
  Date: string;
  IdTypePiece: number;
  /** In base64. */
  ContenuFichierTravail?: string;
  IdDocumentTravail?: Id;
  /** Absent before the upload. */
  Id?: Id;
  /** In bytes. The server doesn't get this field. */
  size?: number;
}

/** A type of medical document. */
export interface TypePiece {
  id: Id;
  libelle: string;
  categorie: string;
}
