import type { ReactNode } from 'react';
import { View } from 'react-native';

import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonSelector } from '@/core/store/hooks';
import { BlockScreenWithLoaderComponent } from '@/ui/frame/BlockScreenWithLoaderComponent';
import { useLoad } from '@/ui/load/useLoad';
import { fill } from '@/ui/styles/shared';
import type { OpenedStep } from './form.rules';
import { FormGrid } from './FormGrid';
import { FormLoadError } from './FormLoadError';
import { FormShareModeComponent } from './FormShareModeComponent';
import { getFormSource } from './formSources';
import { StepEngine } from './StepEngine';
import { useFormRights } from './useFormPatient';
import { usePatientForm } from './usePatientForm';

type Props = ScreenProps<'FormDisplay'>;

const OPTIONS = { displaySharedData: true };

async function loadSteps({ form, idPatient, isGridview }: Props['route']['params']): Promise<OpenedStep[]> {
  // The patient of the open record isn't used: a conversation may show the form of another one.
  const wanted = { ...form, WorkflowInstanceId: undefined, PatientId: form.PatientId ?? (Number(idPatient) || null) };
  const source = getFormSource(wanted);
  return isGridview ? source.openGrid(wanted) : [await source.open(wanted)];
}

/** Shows one form of a patient, or all his forms of one type as a grid. */
export function FormDisplayScreen(props: Props) {
  const { params } = props.route;
  const load = useLoad({
    name: 'loadForm',
    ask: () => loadSteps(params),
    subject: params.form.Id,
    worksOffline: true,
    isEdited: true,
  });

  const steps = load.value;
  const isLoading = load.status === 'loading';
  const error = <FormLoadError isLoading={isLoading} onRetry={load.reload} />;

  return (
    <View style={fill}>
      {steps && (params.isGridview ? <FormGrid rows={steps} /> : <Form {...props} loaded={steps[0]} error={error} />)}
      {!steps && !isLoading && error}
      <BlockScreenWithLoaderComponent isLoading={isLoading} />
    </View>
  );
}

function Form({ loaded, error, ...screen }: Props & { loaded: OpenedStep; error: ReactNode }) {
  const hasConnection = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);
  const { hasCloseRight, hasShareRight } = useFormRights(loaded.PatientId);
  const { step, setEngine } = usePatientForm(screen, loaded, hasCloseRight);

  return (
    <>
      <StepEngine
        ref={setEngine}
        step={step}
        mode={step.AppStepType?.Mode ?? undefined}
        hasConnection={hasConnection}
        options={OPTIONS}
        fallback={error}
      />
      <FormShareModeComponent {...screen} form={loaded} hasRight={hasShareRight} />
    </>
  );
}
