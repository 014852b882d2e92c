import type { TypePieceNode } from '@/annuaire/nomenclature/nomenclature.rules';
import type { ConversationDocument } from '@/api/conversation.types';
import type { AccountId, Id } from '@/core/ids';
import type { AnyConversation } from './boites/inbox.rules';
import type { ShownConversation } from './conversation/routeForType';

type ThreadParams = { conversation?: ShownConversation | null } | undefined;

declare module '@/core/navigation/routes' {
  interface Routes {
    BoiteReception: undefined;
    Conversation: ThreadParams;
    EchangePatient: ThreadParams;
    MSS: ThreadParams;

    ChoixDestinataires: { ajoutDest?: boolean } | undefined;

    /** Without `conversation`, the document belongs to the open one. */
    VisionneuseDocument: {
      doc: ConversationDocument;
      conversation?: { type?: string; idTechPsDelegant?: AccountId };
      /** The conversation that counts as read once the document is shown. */
      unread?: AnyConversation;
    };

    ReceivedCall: {
      message?: string | null;
      idConversation?: Id;
      goToVisio?: boolean;
      /** The call is over: joining it would start a new one. */
      isOver?: boolean;
      roomName?: string | null;
    };

    CreateConversation: undefined;
    CreateCourrierPS: undefined;
    CreateMSS: undefined;
    CreateMssPatient: undefined;
    ModuleRecherchePS: undefined;
    ExistingConvs: undefined;

    ChoixTypePiece:
      | {
          /** The attachment whose type is chosen. */
          idTemp?: string;
          /** Called with the chosen type, instead of storing it for an attachment. */
          returnTypePiece?: (type: TypePieceNode) => void;
          parent?: TypePieceNode;
          level?: number;
        }
      | undefined;

    CreateTeleexpertise: undefined;
    CreateDemandeAppui: undefined;
    FinalisationExpertise: undefined;

    Preferences: undefined;
    Parameters: undefined;
    Absence: undefined;
  }
}
