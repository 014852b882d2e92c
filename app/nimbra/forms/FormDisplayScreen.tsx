import { useEffect } from 'react';
import { View } from 'react-native';

import type { ScreenProps } from '@/core/navigation/routes';
import { toggleFabClose } from '@/core/store/eventSlice';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { BlockScreenWithLoaderComponent } from '@/ui/frame/BlockScreenWithLoaderComponent';
import { Fallback } from '@/ui/frame/Fallback';
import { fill } from '@/ui/styles/shared';
import { createFormServices } from './createFormServices';
import { FormEngine } from './engine/FormEngine';
import { FormLoadError } from './FormLoadError';
import { usePatientForm } from './usePatientForm';

const OPTIONS = { displaySharedData: true };

export function FormDisplayScreen(props: ScreenProps<'FormDisplay'>) {
  const dispatch = useCommonDispatch();
  const hasConnection = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);
  const { load, setEngine } = usePatientForm(props);

  useEffect(() => void dispatch(toggleFabClose(true)), [dispatch]);

  const step = load.value;
  const isLoading = load.status === 'loading' && !load.isOffline;
  // Never the open record's: a conversation may show the form of somebody else.
  const patientId = step?.PatientId ?? props.route.params.idPatient;
  const error = <FormLoadError isLoading={isLoading} onRetry={load.reload} />;

  return (
    <View style={fill}>
      {step && (
        <Fallback record={step} fallback={error}>
          <FormEngine
            ref={setEngine}
            workflowInstance={step.WorkflowInstance}
            mode={step.AppStepType?.Mode ?? undefined}
            services={createFormServices(patientId, step.Id)}
            parameters={{ patientId }}
            initializedData={step.InitializedData}
            hasConnection={hasConnection}
            options={OPTIONS}
          />
        </Fallback>
      )}
      {!step && !isLoading && error}
      <BlockScreenWithLoaderComponent isLoading={isLoading} />
    </View>
  );
}
