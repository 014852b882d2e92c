import { kalyraApis_V2 } from '@/api/ApiFactory';
import type { InfoPs } from '@/api/conversation.types';
import type { Id } from '@/core/ids';

/** The video rooms of all editions except VORNE. Errors are thrown to the caller. */
export class VisioService {
  /** Gives the name of the room. */
  static startVisio(idConversation: Id, source: string, infoPsIdentifie: InfoPs) {
    return kalyraApis_V2.visio.startVisio2(idConversation, source, { infoPsIdentifie });
  }

  static getInfosVisio(roomName: string) {
    return kalyraApis_V2.visio.getInfosVisio(roomName);
  }
}
