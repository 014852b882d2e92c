import { getFormLabel } from '@/core/config/featureSwitchboard';
import { showToast } from '@/core/GenericFunctions';
import { useCommonDispatch } from '@/core/store/hooks';
import { plainAction } from '@/core/store/plainAction';
import type { TreviaHandle } from '@/treviaform';
import type { Submit } from '@/ui/submit/useSubmit';
import type { Move } from '../offline/updatePlatformForm';
import type { OpenedStep } from './form.rules';
import { getFormSource, isOnDevice } from './formSources';

interface Settings {
  step: OpenedStep | undefined;
  /** Null while no form is shown: a broken template must not be saved as an empty form. */
  engine: TreviaHandle | null;
  hasCloseRight: boolean;
  /** Whether the screen holds other forms with unsaved answers: it then stays open. */
  hasOtherChanges?: () => boolean;
  /** Called with the new record of a form that stays open. */
  onMoved: (step: OpenedStep) => void;
}

const UPDATED = 'Mise à jour effectuée';

function getTexts(move: Move): { title: string; success?: string } {
  const label = getFormLabel().toLowerCase();
  return {
    save: { title: `Voulez-vous sauvegarder ce ${label} ?`, success: UPDATED },
    next: { title: "Voulez-vous passer à l'étape suivante ?", success: UPDATED },
    close: {
      title: `Le ${label} ne sera plus modifiable ! Voulez-vous vraiment le clôturer ?`,
      success: `${getFormLabel()} cloturé`,
    },
  }[move];
}

/** Saves a form or a row of a grid, moves it to its next step, or closes it. */
export function useFormMoves({ step, engine, hasCloseRight, hasOtherChanges, onMoved }: Settings) {
  const dispatch = useCommonDispatch();

  /**
   * Loads a form again at its new step, where the platform may show more of it. If that fails,
   * the known content is shown.
   */
  async function showNextStep(moved: OpenedStep) {
    const failure = `L’étape est enregistrée, mais le ${getFormLabel().toLowerCase()} n’a pas pu être actualisé.`;
    const reload = plainAction({ name: 'showNextStep', failure }, () => getFormSource(moved).open(moved));
    const outcome = isOnDevice(moved) ? undefined : await dispatch(reload);
    onMoved(outcome?.ok ? outcome.value : moved);
  }

  return async (move: Move, submit: Submit): Promise<void> => {
    if (!step || !engine) return;
    if (move !== 'save' && !engine.canIncrementStep()) {
      showToast(`Le ${getFormLabel().toLowerCase()} est invalide, au moins un champ n'est pas correctement rempli`);
      return;
    }
    if (move === 'close' && !hasCloseRight) {
      showToast("Vous n'avez pas les droits pour effectuer cette action");
      return;
    }
    const { title, success } = getTexts(move);
    const staysOpen = move === 'next' || hasOtherChanges?.();
    await submit({
      name: 'UpdatePatientStep',
      confirm: { option: 'Confirmer', title },
      // The saved answers are sent too: some may belong to a step that the engine doesn't show.
      send: () => getFormSource(step).update(step, { ...step.savedDatas, ...engine.getDataToSubmit() }, move),
      success,
      refreshes: 'formsRefresh',
      onDone: (moved) => (move === 'next' ? showNextStep(moved) : staysOpen && onMoved(moved)),
      closes: !staysOpen,
      worksOffline: true,
    });
  };
}
