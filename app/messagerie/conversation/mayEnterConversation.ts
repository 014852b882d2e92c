import { closesForm } from '@/auth/connection/setPsIdentifie';
import { type AccountId, type Id, isSameId } from '@/core/ids';
import { mayCloseForm } from '@/core/navigation/mayCloseForm';
import type { AppThunk } from '@/core/store/storeReference';
import { hasWorkAboveThread, mayCloseFormulaire } from '../sollicitation/mayCloseFormulaire';
import { getOpening } from './opening';

interface Asked {
  idConversation?: Id | null;
  idTechPsDelegant?: AccountId | null;
}

/**
 * Asks before a conversation opens that closes a form: one of the patient area, if the conversation belongs to another
 * account, or one of the conversation whose place it takes. The same conversation keeps its expert's form.
 */
export const mayEnterConversation =
  ({ idConversation, idTechPsDelegant }: Asked): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isOther = closesForm(getState(), idTechPsDelegant);
    if (isOther && !(await mayCloseForm('Messagerie', 'Ouvrir cette conversation d’un autre compte'))) return false;
    const isShown = isSameId(getOpening()?.idConversation, idConversation);
    return (isShown && !hasWorkAboveThread()) || dispatch(mayCloseFormulaire());
  };
