import type { AppThunk } from '../../core/store/storeReference';
import { setEditionSynthese, setSelectedEchanges } from './conversationSlice';
import { getSelectableSyntheseMessages } from './synthese.rules';

/** Begins a synthesis of the open conversation, with every message that it may take. */
export const editerSynthese = (): AppThunk => (dispatch, getState) => {
  const { globalStatus, messagerie } = getState();
  const types = globalStatus.configurationFrontFromServeur?.documents?.typePieceSynthese ?? [];
  dispatch(setEditionSynthese(true));
  dispatch(
    setSelectedEchanges(getSelectableSyntheseMessages(messagerie.selectedConversation?.listeEchanges ?? [], types)),
  );
};
