import type { Id } from '@/core/ids';

/** The file itself, its pages as pictures, or its thumbnail. */
export type FormatDocument = 'ORIGINAL' | 'IMAGES' | 'VIGNETTE';

export interface MultiDocRequest {
  idTechPsIdentifie: Id;
  emailMssPsIdentifie?: string;
  idLocalDoc: Id;
  idEtablissement: Id;
  format: FormatDocument[];
  typeConversation: string;
}

/** One rendition of a document. */
export interface MultiDocPart {
  format: FormatDocument;
  /** The page, as text. */
  numeroImage?: string;
  /** In base64. */
  contenu: string;
  libelle?: string;
  /** Follows `libelle` directly in the file's name. */
  extension?: string;
}
