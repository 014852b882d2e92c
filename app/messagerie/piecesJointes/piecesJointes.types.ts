import type { Id } from '@/core/ids';

/** An attachment, with the server's field names. */
export interface FichierTravail {
  NomFichierTravail: string;
  MimeType: string;
  Date: string;
  IdTypePiece: number;
  /** Base64. */
  ContenuFichierTravail?: string;
  IdDocumentTravail?: Id;
  /** Absent before the upload. */
  Id?: Id;
  /** In bytes, kept on the device only. */
  size?: number;
}

/** A kind of document. */
export interface TypePiece {
  id: Id;
  libelle: string;
  categorie: string;
}

/** A file of the device, about to be uploaded. */
export interface LocalFile {
  uri: string;
  name?: string;
  type?: string;
  /** In bytes. */
  size?: number;
}
