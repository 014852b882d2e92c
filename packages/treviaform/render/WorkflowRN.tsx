import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from 'react-native';

import { TreviaPicker } from '../look/controls';
import { useStyles, useTranslate } from '../look/hooks';
import { type FormInstance, FormLayout, hasEveryStep, type StepContent, WorkflowMode } from '../model/types';
import { setCurrentStep } from '../store/communicatorReducer';
import { useEngine, useEngineStore } from '../store/engineStore';
import { FormInstanceRNVespilo } from './FormInstanceRNVespilo';
import { PartRN } from './PartRN';

export function WorkflowRN({ StepContents }: { StepContents: StepContent[] }) {
  const styles = useStyles();
  const t = useTranslate();
  const store = useEngineStore();
  const currentStep = useEngine((state) => state.currentStep);
  const hasPicker = useEngine((state) => state.mode === WorkflowMode.Workflow);
  const steps = StepContents.filter((step) => !hasPicker || step.StepIndex === currentStep);

  return (
    <ScrollView keyboardShouldPersistTaps="handled" nestedScrollEnabled style={styles.workflowContainer}>
      {hasPicker && (
        <TreviaPicker
          label="Étape"
          listItem={StepContents.map((step) => ({
            Label: `${step.StepIndex}. ${t(step.StepLabel)}`,
            Value: step.StepIndex,
          }))}
          selectedValue={currentStep}
          returnSelected={(index) => store.dispatch(setCurrentStep(Number(index)))}
          style={styles.backgroundMain}
          styleText={own.stepName}
        />
      )}
      {steps.map((step) => (
        <StepContentRN key={StepContents.indexOf(step)} {...step} />
      ))}
    </ScrollView>
  );
}

function StepContentRN({ StepIndex, StepLabel, CanRead, DisplayTitle, FormInstance: form }: StepContent) {
  const styles = useStyles();
  const t = useTranslate();
  const isLoading = useEngine((state) => state.currentStep === 0);
  const isReached = useEngine((state) => StepIndex <= state.currentStep || hasEveryStep(state.mode));
  const content =
    isReached && CanRead && form ? (
      <FormInstanceRN {...form} />
    ) : (
      <Text style={[styles.text, own.noAccess]}>{t("Vous n'avez pas accès à cette partie.")}</Text>
    );

  return (
    <View>
      {DisplayTitle && <Text style={styles.formTitle}>{t(StepLabel).toUpperCase()}</Text>}
      {isLoading ? <ActivityIndicator color="#57A1DD" size={25} /> : content}
    </View>
  );
}

function FormInstanceRN(form: FormInstance) {
  const styles = useStyles();
  const t = useTranslate();
  const isVespilo = useEngine((state) => state.mode === FormLayout.Vespilo);
  if (isVespilo) return <FormInstanceRNVespilo {...form} />;

  return (
    <View style={styles.container}>
      {form.IsReadOnly && <Text style={own.banner}>{t('Le formulaire est en lecture seule')}</Text>}
      <View style={styles.treviaFormInstanceRNContainer}>
        {form.Parts.map((part, index) => (
          <PartRN key={index} {...part} />
        ))}
      </View>
    </View>
  );
}

const own = StyleSheet.create({
  stepName: { color: 'white', fontWeight: 'bold', fontSize: 18 },
  noAccess: { padding: 20, textAlign: 'center', backgroundColor: 'white' },
  banner: {
    padding: 8,
    fontSize: 18,
    fontWeight: 'bold',
    textAlign: 'center',
    color: '#222',
    backgroundColor: '#ffb1b1',
  },
});
