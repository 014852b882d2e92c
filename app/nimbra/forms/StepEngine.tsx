import type { ReactNode, Ref } from 'react';
import { StyleSheet } from 'react-native';

import { getFormLabel } from '@/core/config/featureSwitchboard';
import { useCommonSelector } from '@/core/store/hooks';
import type { TreviaClientProps, TreviaHandle } from '@/treviaform';
import { InfoBlocComponent, TypeInfoBloc } from '@/ui/cards/InfoBlocComponent';
import { Fallback } from '@/ui/frame/Fallback';
import { isSavedOnPlatform } from '../answers/answers.rules';
import { functionsAvailable } from '../answers/functionsAvailable';
import { describeContested } from '../answers/mergeAnswers';
import { getOtherAccountName } from '../user/accountActedFor';
import { createFormServices } from './createFormServices';
import { FormEngine } from './engine/FormEngine';
import type { OpenedStep } from './form.rules';

interface StepEngineProps extends Pick<TreviaClientProps, 'mode' | 'hasConnection' | 'options'> {
  ref: Ref<TreviaHandle>;
  step: OpenedStep;
  /** Shown when the form's template is broken. */
  fallback: ReactNode;
}

const WAITING = 'Des réponses saisies hors-connexion sont affichées ici. Elles n’ont pas encore été envoyées.';

/** Their author must know of a colleague's other answers before he saves his own over them. */
function describeWaiting(step: OpenedStep): string {
  const { contested = {} } = step;
  return Object.keys(contested).length > 0 ? `${WAITING} ${describeContested(step, contested)}` : WAITING;
}

const getTooLate = () =>
  `Des réponses saisies hors-connexion sont affichées ici. Elles n’ont pas été ajoutées au dossier, car ce ${getFormLabel().toLowerCase()} n’est plus modifiable.`;

/** Draws a patient's form with the form engine. */
export function StepEngine({ step, fallback, ...handed }: StepEngineProps) {
  const otherAccount = useCommonSelector((state) => getOtherAccountName(state, step.accountId));
  const notice = step.isTooLate ? getTooLate() : describeWaiting(step);
  return (
    <Fallback record={step} fallback={fallback}>
      {otherAccount && (
        <InfoBlocComponent type={TypeInfoBloc.INFO} text={`Saisi pour ${otherAccount}`} style={styles.notice} />
      )}
      {step.hasWaitingAnswers && <InfoBlocComponent type={TypeInfoBloc.INFO} text={notice} style={styles.notice} />}
      <FormEngine
        {...handed}
        workflowInstance={step.WorkflowInstance}
        savedDatas={step.savedDatas}
        isSaved={isSavedOnPlatform(step)}
        initializedData={step.InitializedData}
        customFunctions={functionsAvailable}
        services={createFormServices(step.PatientId, step.Id)}
        parameters={{ patientId: step.PatientId }}
      />
    </Fallback>
  );
}

const styles = StyleSheet.create({ notice: { margin: 10 } });
