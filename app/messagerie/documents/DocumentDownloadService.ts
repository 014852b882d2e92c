import { kalyraApis } from '@/api/ApiFactory';
import type { FormatDocument, MultiDocPart } from '@/api/first/DocumentClient.types';
import type { Id } from '@/core/ids';

export class DocumentDownloadService {
  /** The renditions of a document, kept nowhere: they are a patient's. Failures reach the caller. */
  static async getMultiDoc(
    idLocalDoc: Id,
    format: FormatDocument[],
    idEtablissement: Id,
    typeConversation: string,
    idTechPsIdentifie: Id,
    emailMssPsIdentifie?: string,
  ): Promise<MultiDocPart[]> {
    const request = { idTechPsIdentifie, emailMssPsIdentifie, idLocalDoc, idEtablissement, format, typeConversation };
    return (await kalyraApis.document.getMultiDoc(request)) ?? [];
  }
}
