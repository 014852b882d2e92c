import { Fragment, type Ref, useEffect, useImperativeHandle, useLayoutEffect, useState } from 'react';

import { Observable } from './base/observable';
import { type Traductions, TreviaTranslator } from './base/TreviaTranslator';
import { createHandle, type TreviaHandle } from './createHandle';
import { useObservable } from './look/hooks';
import { makeStyles, type Styles } from './look/styles';
import type { WorkflowInstance } from './model/types';
import type { Var } from './model/Var';
import { WorkflowRN } from './render/WorkflowRN';
import type { TreviaParameters, TreviaServices } from './services/callService';
import {
  setConnection,
  setCurrentStep,
  setMaxStep,
  setMode,
  setOptions,
  setParameters,
  setServices,
  type TreviaOptions,
} from './store/communicatorReducer';
import { createStore, EngineStoreContext, useEngineStore } from './store/engineStore';
import { type FormInputs, openForm } from './wiring/openForm';

/** When one of these values changes, the form is built again and the typed answers are lost. */
type BuildInputs = Partial<FormInputs>;

export interface TreviaClientProps extends BuildInputs {
  ref?: Ref<TreviaHandle>;
  services?: TreviaServices;
  parameters?: TreviaParameters;
  hasConnection?: boolean;
  options?: TreviaOptions;
  traductions?: Traductions;
  language?: string;
  style?: Partial<Styles>;
}

interface Build {
  number: number;
  model?: WorkflowInstance;
  fields: Var[];
}

/** Shows a form and holds its answers. A template that can't be built throws, for the host's error boundary. */
export function TreviaClient(props: TreviaClientProps) {
  const { ref, services, parameters, hasConnection, options, traductions, language, style, ...inputs } = props;
  const [store] = useState(createStore);
  const [getVars] = useState(() => new Observable<Build>({ number: 0, fields: [] }));

  // Layout effects run before the form is built: its formulas already translate their units.
  useLayoutEffect(() => void makeStyles(style ?? {}), [style]);
  useLayoutEffect(() => TreviaTranslator.initTranslator(traductions, language), [traductions, language]);
  useLayoutEffect(() => {
    store.dispatch(setServices(services ?? {}));
    store.dispatch(setParameters(parameters ?? {}));
    store.dispatch(setConnection(hasConnection));
    store.dispatch(setOptions({ displaySharedData: false, ...options }));
  }, [store, services, parameters, hasConnection, options]);

  useImperativeHandle(ref, () => createHandle(store, () => getVars.getValue().fields), [store, getVars]);

  return (
    <EngineStoreContext value={store}>
      <TreviaFlowModuleWithProvider {...inputs} getVars={getVars} />
    </EngineStoreContext>
  );
}

function TreviaFlowModuleWithProvider(props: BuildInputs & { getVars: Observable<Build> }) {
  const { workflowInstance, mode, savedDatas, isSaved, initializedData, customFunctions, getVars } = props;
  const store = useEngineStore();
  const { number, model } = useObservable(getVars);

  useEffect(() => {
    const next = getVars.getValue().number + 1;
    if (!workflowInstance) return getVars.next({ number: next, fields: [] });

    const form = openForm({ workflowInstance, mode, savedDatas, isSaved, initializedData, customFunctions });
    store.dispatch(setCurrentStep(workflowInstance.CurrentStepIndex));
    // One more than the number of steps, because `nextStep` stops one before this value.
    store.dispatch(setMaxStep(form.model.StepContents.length + 1));
    store.dispatch(setMode(mode));
    getVars.next({ number: next, model: form.model, fields: form.fields });
    return form.close;
  }, [store, getVars, workflowInstance, mode, savedDatas, isSaved, initializedData, customFunctions]);

  return <Fragment key={number}>{model && <WorkflowRN StepContents={model.StepContents} />}</Fragment>;
}
