import type { Echange } from '@/api/conversation.types';
import { _isRepondreA, _isSupprimerEchange, _timerSupprimerEchange } from '@/core/config/featureSwitchboard';
import { showErrorToast, showToast } from '@/core/GenericFunctions';
import type { AppThunk } from '@/core/store/storeReference';
import { isSollicitation } from '@/core/workflowTypes';
import { alert } from '@/platform/alert';
import { clipboard } from '@/platform/clipboard';
import { logError } from '@/platform/log';
import type { RootState } from '@/shell/store/RootState';
import type { GlyphName } from '@/ui/icons/Glyph';
import { isLeaving } from '../../brouillon/brouillon.rules';
import { getCreationType } from '../../brouillon/documentTravail.rules';
import { setRepondreAEchange } from '../../brouillon/envoiMessageSlice';
import { setMenuOpened } from '../../conversation/conversationSlice';
import { deleteEchange } from '../../conversation/echangeActions';
import { entrySelector } from '../../conversation/threadSelectors';
import { canAct, canDelete, isOnItsWay } from './echange.rules';

export interface EchangeAction {
  title: string;
  icon: GlyphName;
  isOffered: (echange: Echange & { _id: string }, state: RootState) => boolean;
  run: (echange: Echange) => AppThunk;
}

const copy =
  ({ commentaire }: Echange): AppThunk =>
  (dispatch) => {
    clipboard.write(commentaire ?? '').then(
      () => showToast('Texte copié dans le presse-papier', 3000),
      (error: unknown) => {
        logError('clipboard', error);
        dispatch(showErrorToast('Le texte n’a pas pu être copié.'));
      },
    );
  };

const askDeletion =
  ({ idEchange }: Echange): AppThunk =>
  (dispatch, getState) => {
    const idConversation = getState().messagerie.selectedConversation?.idConversation;
    if (!idConversation) return;
    const confirm = () => void dispatch(deleteEchange(idConversation, idEchange));
    alert(
      'Supprimer message',
      'Vous allez supprimer ce message. Souhaitez-vous poursuivre ?',
      [
        { text: 'Supprimer', style: 'destructive', onPress: confirm },
        { text: 'Annuler', style: 'cancel' },
      ],
      { cancelable: true },
    );
  };

function mayDelete(echange: Echange, { messagerie, userConnectionInfos }: RootState): boolean {
  const { selectedConversation: conversation } = messagerie;
  const { idTechPs, listeDelegants } = userConnectionInfos;
  const accounts = [idTechPs, ...listeDelegants.map((delegant) => delegant.idTechPs)];
  return (
    conversation !== null &&
    canDelete(echange, conversation, { accounts, minutes: _timerSupprimerEchange(), now: Date.now() })
  );
}

const ACTIONS: EchangeAction[] = [
  {
    title: 'Copier',
    icon: 'copy',
    isOffered: ({ commentaire }) => Boolean(commentaire),
    run: copy,
  },
  {
    title: 'Répondre',
    icon: 'reply',
    // Not offered while a message is being sent: the composer is emptied afterwards, and the new quote would be lost. Nor
    // before a request is sent: its first message has no quote.
    isOffered: (echange, state) =>
      _isRepondreA() &&
      !isOnItsWay(echange) &&
      !isLeaving(state.envoiMessage) &&
      !isSollicitation(getCreationType(state)),
    run: (echange) => (dispatch) => dispatch(setRepondreAEchange(echange)),
  },
  {
    title: 'Supprimer message',
    icon: 'trash',
    isOffered: (echange, state) => _isSupprimerEchange() && !isOnItsWay(echange) && mayDelete(echange, state),
    run: askDeletion,
  },
];

/** The actions that are possible on a message at this moment. */
export function listActions(state: RootState, id: string): EchangeAction[] {
  const entry = entrySelector(state, id);
  const { selectedConversation: conversation } = state.messagerie;
  if (entry?._type !== 'ech' || !conversation || !canAct(entry, conversation)) return [];
  return ACTIONS.filter(({ isOffered }) => isOffered(entry, state));
}

/** Opens a message's menu, unless no action is possible. */
export const openMenuEchange =
  (id: string): AppThunk =>
  (dispatch, getState) => {
    if (listActions(getState(), id).length > 0) dispatch(setMenuOpened(id));
  };
