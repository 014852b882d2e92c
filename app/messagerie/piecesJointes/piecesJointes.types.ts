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
  /** Absent before the upload, and when it has failed. */
  Id?: Id;
  /** In bytes. The server gets neither this field nor `idTemp`. */
  size?: number;
  /** Identifies a file whose upload has failed. */
  idTemp?: string;
}

/** A type of medical document. */
export interface TypePiece {
  id: Id;
  libelle: string;
  categorie: string;
}
