import { type AccountId, isSameId } from '@/core/ids';
import { mayCloseForm } from '@/core/navigation/mayCloseForm';
import { hasWorkAbove } from '@/core/navigation/unsavedWork';
import type { AppThunk } from '@/core/store/storeReference';
import { alert } from '@/platform/alert';
import type { RootState } from '@/shell/store/RootState';

/** Whether new members or billing numbers are being entered above the open conversation, with which they are lost. */
export const hasWorkAboveThread = (): boolean =>
  hasWorkAbove('BoiteReception', ['ChoixDestinataires', 'FinalisationExpertise']);

/**
 * Whether something is open that is lost with the open conversation, such as an expert's form: something may have been
 * typed in it. After a change of account, the conversation of the former one is already closing.
 */
export const isFormulaireOpen = ({ formulaireExpert, messagerie, userConnectionInfos }: RootState): boolean =>
  hasWorkAboveThread() ||
  (formulaireExpert.isSollicitationWithForm &&
    formulaireExpert.showFormulaireSollicitation &&
    isSameId(messagerie.selectedConversation?.idTechPsDelegant, userConnectionInfos.idTechPsIdentifie) &&
    messagerie.selectedConversation?.donneesSollicitation?.etatSollicitation !== 'Cloturee');

/** Asks before a form closes with what was entered in it. */
export const askToCloseFormulaire = () =>
  new Promise<boolean>((resolve) =>
    alert('', 'Voulez-vous fermer sans enregistrer ce que vous avez saisi ?', [
      { text: 'Continuer la saisie', style: 'cancel', onPress: () => resolve(false) },
      { text: 'Fermer sans enregistrer', onPress: () => resolve(true) },
    ]),
  );

/** Asks before the open conversation closes with a form. Gives true if there is none. */
export const mayCloseFormulaire = (): AppThunk<Promise<boolean>> => async (_dispatch, getState) =>
  !isFormulaireOpen(getState()) || askToCloseFormulaire();

/** Asks before the user acts for another account, which closes a form of the patient area and an expert's form. */
export const mayActFor =
  (account: AccountId, ...question: Parameters<typeof mayCloseForm>): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) =>
    isSameId(account, getState().userConnectionInfos.idTechPsIdentifie) ||
    ((await mayCloseForm(...question)) && dispatch(mayCloseFormulaire()));
