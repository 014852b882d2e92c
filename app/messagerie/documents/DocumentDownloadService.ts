import { kalyraApis } from '@/api/ApiFactory';
import type { FormatDocument, MultiDocPart } from '@/api/v1/DocumentClient.types';
import type { AccountId, Id } from '@/core/ids';

export class DocumentDownloadService {
  /**
   * Loads a document in the given formats. Nothing is stored, because it belongs to a patient. Errors
   * are thrown to the caller.
   */
  static async getMultiDoc(
    idLocalDoc: Id,
    format: FormatDocument[],
    idEtablissement: Id,
    typeConversation: string,
    idTechPsIdentifie: AccountId,
    emailMssPsIdentifie?: string,
  ): Promise<MultiDocPart[]> {
    const request = { idTechPsIdentifie, emailMssPsIdentifie, idLocalDoc, idEtablissement, format, typeConversation };
    return (await kalyraApis.document.getMultiDoc(request)) ?? [];
  }
}
