import { isUnanswered } from '@/core/answers';
import { createDoubts, OFFLINE, orUnanswered } from '@/core/doubts';
import { isConfirmed, showErrorToast } from '@/core/GenericFunctions';
import { isSameId } from '@/core/ids';
import { plainAction, ShownError } from '@/core/store/plainAction';
import { getConfigurationFrontSelector } from '@/core/store/selectors';
import type { AppThunk } from '@/core/store/storeReference';
import { logFailure } from '@/platform/log';
import type { RootState } from '@/shell/store/RootState';
import type { OpenConversation } from '../boites/conversation.types';
import { getInfoPs } from '../boites/infoPs';
import { MessagerieService } from '../boites/MessagerieService';
import { endSynthese } from '../conversation/conversationActions';
import { setSyntheseBusy, setSyntheseSent } from '../conversation/conversationSlice';
import { loadConversationDetail } from '../conversation/loadConversation';
import { getOpening } from '../conversation/opening';
import { isSynthese } from '../conversation/synthese.rules';
import type { FormulaireExpertState } from '../sollicitation/formulaireExpertSlice';
import { SollicitationService } from '../sollicitation/SollicitationService';

const FAILURE = 'La generation de la synthèse a échouée';
const NO_SYNTHESE_TLE = 'Impossible de générer la synthèse.';
const NOT_BILLED = "Une erreur s'est produite lors de finalisation de la téléexpertise";

const CLOSED_MEANWHILE = 'Cette téléexpertise vient d’être clôturée par ailleurs. Rien n’a été envoyé.';

const syntheses = createDoubts();

/** Whether the present synthesis also closes its tele-expertise. */
export const isFinalisationSelector = ({ formulaireExpert, messagerie }: RootState): boolean =>
  Boolean(formulaireExpert.modeFinalisation) && messagerie.selectedConversation?.type === 'TeleExpertise';

const setEtat = ({ idConversation, idTechPsDelegant }: OpenConversation, etat: 'EnCours' | 'Cloturee') =>
  SollicitationService.setEtatSollicitation({ idConversation, etat, idTechPsIdentifie: idTechPsDelegant });

async function sendSyntheseTLE(open: OpenConversation, ids: string[], choices: FormulaireExpertState): Promise<void> {
  try {
    await MessagerieService.genererSyntheseTLE(choices.idDocumentFomulairePellow ?? undefined, open, ids);
  } catch (cause) {
    await setEtat(open, 'EnCours').catch(logFailure('setEtatSollicitation'));
    if (isUnanswered(cause)) throw cause;
    throw new ShownError(NO_SYNTHESE_TLE, { cause });
  }
}

/** Sends the billing; once the server has accepted it, the request is closed. */
async function finalisationTeleExpertise(open: OpenConversation, choices: FormulaireExpertState): Promise<void> {
  const { selectedFacturation: level, facturationPsTeleexpertise: parties } = choices;
  const cotation = typeof level === 'string' ? level : (level?.label ?? '');
  try {
    if (!parties) throw new Error('Nobody is billed.');
    await SollicitationService.facturationFinalisationTelexpertise(
      open.idTechPsDelegant,
      open.idConversation,
      cotation,
      parties,
    );
  } catch (cause) {
    if (isUnanswered(cause)) throw cause;
    throw new ShownError(NOT_BILLED, { cause });
  }
}

/** Fails unless the server's thread holds a synthesis that it didn't have before. */
const findNewSynthese = (before: OpenConversation) =>
  plainAction({ name: 'findNewSynthese' }, async (_dispatch, getState) => {
    const infoPs = getInfoPs(getState(), before.idTechPsDelegant);
    const detail = await MessagerieService.getDetailConversation(infoPs, before, false, 0);
    const types = getConfigurationFrontSelector(getState())?.documents?.typePieceSynthese ?? [];
    const echanges = detail?.listeEchanges ?? [];
    const last = echanges.findIndex(({ idEchange }) => isSameId(idEchange, before.listeEchanges.at(-1)?.idEchange));
    const isFound = last >= 0 && echanges.slice(last + 1).some((echange) => isSynthese(echange, types));
    if (!isFound) throw new Error('The thread holds no new synthesis.');
  });

/**
 * Makes the synthesis of the ticked messages on the server, then bills or closes a tele-expertise that is being
 * finished. After a failure all choices stay, and the next try starts with the step that failed.
 */
export const genererSynthese = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const state = getState();
  const { conversation, formulaireExpert: choices } = state;
  const [open, opening] = [state.messagerie.selectedConversation, getOpening()];
  if (!open || !opening || !conversation.editionSynthese || conversation.isSyntheseBusy) return;
  if (!state.globalStatus.hasInternetConnection) return void dispatch(showErrorToast(OFFLINE));
  const ids = Object.keys(conversation.selectedEchanges).filter((id) => conversation.selectedEchanges[id]);
  const isFinalisation = isFinalisationSelector(state);
  const isClosed = open.donneesSollicitation?.etatSollicitation === 'Cloturee';
  // Who acts for the expert may have made the synthesis and the billing on another phone.
  if (isFinalisation && isClosed && !conversation.isSyntheseSent) {
    dispatch(endSynthese());
    return void dispatch(showErrorToast(CLOSED_MEANWHILE));
  }
  const isBilled =
    isFinalisation && getConfigurationFrontSelector(state)?.conversations?.form?.typeFormulaire === 'Pellow';

  // Both steps run to their end, even if the user leaves the conversation after the first one.
  const work = async () => {
    if (!getState().conversation.isSyntheseSent) {
      try {
        await (isBilled ? sendSyntheseTLE(open, ids, choices) : MessagerieService.genererSynthese(open, ids));
      } catch (error) {
        // Perhaps only the answer was lost.
        if (!isUnanswered(error) || !(await dispatch(findNewSynthese(open))).ok) throw error;
      }
      if (opening.isCurrent()) dispatch(setSyntheseSent(true));
    }
    // A closed request needs no second step: it had succeeded, and only the answer was lost.
    if (!isFinalisation || isClosed) return;
    await (isBilled ? finalisationTeleExpertise(open, choices) : setEtat(open, 'Cloturee'));
  };

  const name = String(open.idConversation);
  const question = syntheses.getQuestion(name);
  dispatch(setSyntheseBusy(true));
  const isWanted = !question || (await isConfirmed(question));
  if (!opening.isCurrent() || !getState().conversation.editionSynthese) return;
  if (!isWanted) return void dispatch(setSyntheseBusy(false));
  const failure = orUnanswered(() => FAILURE);
  const outcome = await dispatch(plainAction({ name: 'genererSynthese', failure, isBusy: true }, work));
  const { ok } = outcome;
  // A request that is only closed can be closed again without a question.
  if (ok || isBilled || !getState().conversation.isSyntheseSent) syntheses.note(name, outcome);
  if (!opening.isCurrent()) return;
  dispatch(ok ? endSynthese() : setSyntheseBusy(false));
  await dispatch(loadConversationDetail(open, { isQuiet: !ok }));
};
