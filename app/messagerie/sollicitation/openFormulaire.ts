import type { RootState } from '@/shell/store/RootState';
import { alert } from '@/platform/alert';

/** Whether an expert's form is open in which something may have been typed. */
export const isFormulaireOpen = ({ formulaireExpert, messagerie }: RootState): boolean =>
  formulaireExpert.isSollicitationWithForm &&
  formulaireExpert.showFormulaireSollicitation &&
  messagerie.selectedConversation?.donneesSollicitation?.etatSollicitation !== 'Cloturee';

/** Asks before an expert's form closes with what was typed into it. */
export const mayCloseFormulaire = () =>
  new Promise<boolean>((resolve) =>
    alert('', 'Le formulaire n’est pas enregistré. Voulez-vous le fermer ?', [
      { text: 'Continuer la saisie', style: 'cancel', onPress: () => resolve(false) },
      { text: 'Fermer sans enregistrer', onPress: () => resolve(true) },
    ]),
  );
