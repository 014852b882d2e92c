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
    alert('', 'Fermer le formulaire sans l’enregistrer ?', [
      { text: 'Non', style: 'cancel', onPress: () => resolve(false) },
      { text: 'Oui', onPress: () => resolve(true) },
    ]),
  );
