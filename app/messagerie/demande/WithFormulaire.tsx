import { type ReactNode, useEffect, useState } from 'react';

import { _isFormulaireAvailable } from '@/core/config/featureSwitchboard';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import type { RootState } from '@/shell/store/RootState';
import { Reachable } from '@/ui/frame/Reachable';
import { useUnsavedWork } from '@/ui/submit/useUnsavedWork';
import { isStandBySelector } from '../conversation/loadConversation';
import { getOpening } from '../conversation/opening';
import { isUnsaved } from '../workflow/workflow.rules';
import { loadSollicitation } from './formulaireActions';
import { SollicitationFormView } from './SollicitationFormView';

/** Surrounds a conversation: loads the data of its request, and shows the expert's form over it. */
export function WithFormulaire({ children }: { children: ReactNode }) {
  const dispatch = useCommonDispatch();
  const [opening] = useState(getOpening);
  // While the screen closes, the store may already hold the next conversation: that one is ignored.
  const getOwn = (state: RootState) =>
    opening?.isCurrent() && _isFormulaireAvailable() && !isStandBySelector(state)
      ? state.messagerie.selectedConversation
      : null;
  const isRequest = useCommonSelector((state) => Boolean(getOwn(state)?.donneesSollicitation));
  const hasFiche = useCommonSelector((state) => Boolean(getOwn(state)?.donneesSollicitation?.idFormulaire));
  const hasForm = useCommonSelector(
    (state) => getOwn(state) !== null && state.formulaireExpert.isSollicitationWithForm,
  );
  const isOpen = useCommonSelector(({ formulaireExpert }) => formulaireExpert.showFormulaireSollicitation) && hasForm;

  // The first message of a request is written in a thread that exists for it alone.
  const hasWork = useCommonSelector(
    ({ workflow }) => workflow.creating?.etape === 'write' && isUnsaved(workflow.creating),
  );
  useUnsavedWork(() => hasWork);

  useEffect(() => {
    if (isRequest) dispatch(loadSollicitation());
  }, [dispatch, hasFiche, isRequest]);

  return (
    <>
      <Reachable when={!isOpen}>{children}</Reachable>
      {opening && hasForm && <SollicitationFormView opening={opening} formOpened={isOpen} />}
    </>
  );
}
