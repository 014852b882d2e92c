import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';

import { showErrorToast } from '@/core/GenericFunctions';
import { isSameId } from '@/core/ids';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { store } from '@/core/store/storeReference';
import { log } from '@/platform/log';
import type { FramedFormHandle } from '@/platform/webView';
import { endSynthese } from '../conversation/conversationActions';
import type { Opening } from '../conversation/opening';
import { setFormulaireVisible, setIdDocumentFomulairePellow } from '../sollicitation/formulaireExpertSlice';
import {
  type FormAction,
  type FormState,
  type Reaction,
  reactToEvent,
  reactToSave,
  reactToState,
  readEvent,
} from './formulaire.rules';
import { createSollicitation, startSollicitation, updateDonneesSollicitation } from './formulaireActions';

const CLOSED = 'La demande a été clôturée : votre saisie n’a pas été enregistrée.';

const getDemande = () => store.getState().messagerie.selectedConversation?.donneesSollicitation;

/** Connects the expert's form with the request of the visited conversation: events, commands and actions. */
export function useFormulaire(opening: Opening, frame: RefObject<FramedFormHandle | null>, onDisplayed: () => void) {
  const dispatch = useCommonDispatch();
  const state = useRef<FormState>({ UniqueId: null });
  /** The running or finished creation and start of the request; each tells whether it succeeded. */
  const steps = useRef<Partial<Record<'create' | 'start', Promise<{ ok: boolean }>>>>({});

  // Runs a step once. Only after a failure may it run again.
  const runOnce = (name: 'create' | 'start', run: () => Promise<{ ok: boolean }>) => {
    if (steps.current[name]) return;
    steps.current[name] = run().then((outcome) => {
      if (!outcome.ok) steps.current[name] = undefined;
      return outcome;
    });
  };

  // If the form is saved but its request couldn't be started, the form stays open with the button that tries again.
  const closeOnceStarted = async () => {
    const started = await steps.current.start;
    const isWaiting = !started?.ok && getDemande()?.etatSollicitation === 'Initialisee';
    if (opening.isCurrent() && !isWaiting) dispatch(setFormulaireVisible(false));
  };

  const act = (action: FormAction) => {
    const demande = getDemande();
    if (action.name === 'start') runOnce('start', () => dispatch(startSollicitation()));
    if (action.name === 'start' || action.name === 'close') void closeOnceStarted();
    else if (action.name === 'sayClosed') dispatch(showErrorToast(CLOSED));
    else if (action.name === 'create') runOnce('create', () => dispatch(createSollicitation(action.idFormulaire)));
    else if (demande && !isSameId(demande.idFormulaire, action.idFormulaire)) {
      dispatch(updateDonneesSollicitation({ ...demande, idFormulaire: action.idFormulaire }));
    }
  };

  const carry = ({ command, action }: Reaction) => {
    if (command) {
      log('form command', { name: command.CommandName });
      frame.current?.post(JSON.stringify(command));
    }
    if (action) act(action);
  };

  const hear = (text: string) => {
    const event = readEvent(text);
    if (!event || !opening.isCurrent()) return;
    log('form event', { name: event.EventName });
    const { state: next, ...reaction } = reactToEvent(event, state.current, getDemande());
    state.current = next;
    dispatch(setIdDocumentFomulairePellow(event.DocumentId ?? null));
    if (event.EventName === 'OnFicheDisplayed') onDisplayed();
    carry(reaction);
  };

  const etat = useCommonSelector(
    ({ messagerie }) => messagerie.selectedConversation?.donneesSollicitation?.etatSollicitation,
  );
  const watchClosing = useEffectEvent(() => {
    const { conversation, formulaireExpert } = store.getState();
    const reaction = reactToState(state.current, getDemande(), conversation.editionSynthese);
    carry(reaction);
    // Ends the synthesis only if it was made to close the request. In an ordinary synthesis the messages stay ticked.
    if (reaction.command && formulaireExpert.modeFinalisation) dispatch(endSynthese());
  });
  useEffect(() => watchClosing(), [etat]);

  const save = () => {
    const { state: next, ...reaction } = reactToSave(state.current, getDemande());
    state.current = next;
    carry(reaction);
  };
  return { hear, save };
}
