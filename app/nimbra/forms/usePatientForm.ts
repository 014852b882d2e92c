import { useEffect, useState } from 'react';

import type { ScreenProps } from '@/core/navigation/routes';
import type { TreviaHandle } from '@/treviaform';
import { useSubmit } from '@/ui/submit/useSubmit';
import { useUnsavedWork } from '@/ui/submit/useUnsavedWork';
import { canCloseForm, canIncrementStep, canSaveForm, type OpenedStep } from './form.rules';
import { useFormMoves } from './useFormMoves';

/** Holds a loaded form through its steps, and runs the actions of its header. */
export function usePatientForm(screen: ScreenProps<'FormDisplay'>, loaded: OpenedStep, hasCloseRight: boolean) {
  const [moved, setMoved] = useState<{ from: OpenedStep; step: OpenedStep }>();
  const [engine, setEngine] = useState<TreviaHandle | null>(null);
  const step = moved?.from === loaded ? moved.step : loaded;

  const onMoved = (next: OpenedStep) => setMoved({ from: loaded, step: next });
  const move = useFormMoves({ step, engine, hasCloseRight, onMoved });
  useSubmit(screen, {
    saveForm: (submit) => move('save', submit),
    incrementStep: (submit) => move('next', submit),
    closeForm: (submit) => move('close', submit),
  });

  useUnsavedWork(() => engine?.isEdited() === true);

  const { navigation, route } = screen;
  const drawn = engine ? step : undefined;
  const [canSave, canStep, canClose] = [
    canSaveForm(drawn),
    canIncrementStep(drawn),
    canCloseForm(drawn, hasCloseRight),
  ];
  const { params } = route;
  const isPublished =
    params.canSaveForm === canSave && params.canIncrementStep === canStep && params.canCloseForm === canClose;
  useEffect(() => {
    if (!isPublished) navigation.setParams({ canSaveForm: canSave, canIncrementStep: canStep, canCloseForm: canClose });
  }, [navigation, isPublished, canSave, canStep, canClose]);

  return { step, setEngine };
}
