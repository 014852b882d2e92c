import { type AccountId, isSameId } from '@/core/ids';
import { mayCloseForm } from '@/core/navigation/mayCloseForm';
import type { AppThunk } from '@/core/store/storeReference';
import { alert } from '@/platform/alert';
import type { RootState } from '@/shell/store/RootState';

/**
 * Whether an expert's form is open in which something may have been typed. After a change of account, the conversation
 * of the former one is already closing.
 */
export const isFormulaireOpen = ({ formulaireExpert, messagerie, userConnectionInfos }: RootState): boolean =>
  formulaireExpert.isSollicitationWithForm &&
  formulaireExpert.showFormulaireSollicitation &&
  isSameId(messagerie.selectedConversation?.idTechPsDelegant, userConnectionInfos.idTechPsIdentifie) &&
  messagerie.selectedConversation?.donneesSollicitation?.etatSollicitation !== 'Cloturee';

/** Asks before an expert's form closes with what was typed into it. */
export const askToCloseFormulaire = () =>
  new Promise<boolean>((resolve) =>
    alert('', 'Le formulaire n’est pas enregistré. Voulez-vous le fermer ?', [
      { text: 'Continuer la saisie', style: 'cancel', onPress: () => resolve(false) },
      { text: 'Fermer sans enregistrer', onPress: () => resolve(true) },
    ]),
  );

/** Asks before the open conversation closes with an expert's form. Gives true if there is none. */
export const mayCloseFormulaire = (): AppThunk<Promise<boolean>> => async (_dispatch, getState) =>
  !isFormulaireOpen(getState()) || askToCloseFormulaire();

/** Asks before the user acts for another account, which closes a form of the patient area and an expert's form. */
export const mayActFor =
  (account: AccountId, ...question: Parameters<typeof mayCloseForm>): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) =>
    isSameId(account, getState().userConnectionInfos.idTechPsIdentifie) ||
    ((await mayCloseForm(...question)) && dispatch(mayCloseFormulaire()));
