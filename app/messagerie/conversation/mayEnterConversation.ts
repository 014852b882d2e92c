import { closesForm } from '@/auth/connection/setPsIdentifie';
import type { AccountId } from '@/core/ids';
import { mayCloseForm } from '@/core/navigation/openForm';
import type { AppThunk } from '@/core/store/storeReference';

/** Asks before a conversation opens whose account differs from the one of a form that is open in the patient area. */
export const mayEnterConversation =
  (idTechPsDelegant: AccountId | null | undefined): AppThunk<Promise<boolean>> =>
  async (_dispatch, getState) =>
    !closesForm(getState(), idTechPsDelegant) ||
    mayCloseForm('Messagerie', 'Ouvrir cette conversation d’un autre compte');
