import { useEffect, useState } from 'react';

import { getFormLabel } from '@/core/config/featureSwitchboard';
import type { Id } from '@/core/ids';
import type { ScreenProps } from '@/core/navigation/routes';
import type { TreviaHandle } from '@/treviaform';
import { useLoad } from '@/ui/load/useLoad';
import { type Submit, useSubmit } from '@/ui/submit/useSubmit';
import { FormService } from '../services/FormService';
import { canSaveForm, isOpenedStep, type OpenedStep } from './form.rules';

const forms = new FormService();

async function loadStep(id: Id): Promise<OpenedStep | undefined> {
  const { data } = await forms.GetPatientStepWorkflow(id);
  return isOpenedStep(data) ? data : undefined;
}

/** Loads the form of the route, and does what its header offers. */
export function usePatientForm(screen: ScreenProps<'FormDisplay'>) {
  const { navigation, route } = screen;
  const { form, canSaveForm: isSaveOffered = false } = route.params;
  const load = useLoad({
    name: 'GetPatientStepWorkflow',
    ask: () => loadStep(form.Id),
    subject: form.Id,
    isEdited: true,
  });
  const step = load.value;
  // None while no form is drawn: a broken template must not be saved as an empty form.
  const [engine, setEngine] = useState<TreviaHandle | null>(null);
  // Kept apart from the step, since another record would build the form anew.
  const [updated, setUpdated] = useState<{ step: OpenedStep; version: number }>();

  async function save(submit: Submit) {
    if (!step || !engine) return;
    const version = updated?.step === step ? updated.version : step.WorkflowInstance.WofklowInstanceVersionId;
    await submit({
      name: 'UpdatePatientStep',
      confirm: { option: 'Confirmer', title: `Voulez-vous sauvegarder ce ${getFormLabel().toLowerCase()} ?` },
      send: () => forms.UpdatePatientStep(step.Id, version, false, false, false, engine.getDataToSubmit()),
      success: 'Mise à jour effectuée',
      onDone: ({ data }) => setUpdated({ step, version: data.WorkflowInstanceVersionId }),
      closes: true,
    });
  }
  useSubmit(screen, { saveForm: save });

  const canSave = engine !== null && canSaveForm(step);
  useEffect(() => {
    if (canSave !== isSaveOffered) navigation.setParams({ canSaveForm: canSave });
  }, [navigation, canSave, isSaveOffered]);

  return { load, setEngine };
}
