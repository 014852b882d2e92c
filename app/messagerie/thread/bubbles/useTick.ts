import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import type { EntreeConversation } from '../../boites/conversation.types';
import { setSingleSelectedEchange } from '../../conversation/conversationSlice';
import { isSelectable } from '../../conversation/synthese.rules';
import { isOnItsWay } from './echange.rules';

/**
 * Whether a message is ticked for the synthesis, and the function that ticks it. A message that
 * can't be part of one has none.
 */
export function useTick(entry: EntreeConversation | undefined) {
  const dispatch = useCommonDispatch();
  const echange = entry?._type === 'ech' && !isOnItsWay(entry) ? entry : null;
  const types = useCommonSelector(
    ({ globalStatus }) => globalStatus.configurationFrontFromServeur?.documents?.typePieceSynthese,
  );
  const isEditing = useCommonSelector(({ conversation }) => conversation.editionSynthese);
  const isTicked = useCommonSelector(({ conversation }) =>
    Boolean(echange && conversation.selectedEchanges[echange.idEchange]),
  );
  const toggle =
    echange && isSelectable(echange, types ?? [])
      ? () => void dispatch(setSingleSelectedEchange({ idEchange: echange.idEchange, isSelected: !isTicked }))
      : undefined;
  return { isEditing, isTicked, toggle };
}
