import type { AccountId, Id } from '@/core/ids';

/** What to fetch of a document: the file itself, its pages as pictures, or its thumbnail. */
export type FormatDocument = 'ORIGINAL' | 'IMAGES' | 'VIGNETTE';

export interface MultiDocRequest {
  idTechPsIdentifie: AccountId;
  emailMssPsIdentifie?: string;
  idLocalDoc: Id;
  idEtablissement: Id;
  format: FormatDocument[];
  typeConversation: string;
}

/** One part of a fetched document, such as a page. */
export interface MultiDocPart {
  format: FormatDocument;
  /** The number of the page, written as text. */
  numeroImage?: string;
  /** The content, in base64. */
  contenu: string;
  libelle?: string;
  /** The file's extension with its dot, to be added to `libelle`. */
  extension?: string;
}
