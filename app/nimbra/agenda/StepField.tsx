/*
 * Links one of the patient's forms to the event, or creates a form and links it. The patient's
 * forms are loaded once for all programmes of the event type, then searched for the linked one and
 * filtered by the selected programmes. The link itself belongs to the parent: it comes in as
 * stepId, and each choice, creation or unlinking goes out through onChange.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { getFormLabel } from '@/core/config/featureSwitchboard';
import { FilterDatePatientSlash } from '@/core/dates';
import { isSameId } from '@/core/ids';
import { OpenerRow } from '@/ui/fields/OpenerRow';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { ModalComponent } from '@/ui/overlays/ModalComponent';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { TOUCH_SIZE } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import type { PatientStep } from '../services/FormService.types';
import { StepTypeService } from '../services/StepTypeService';
import type { Program } from './agenda.types';
import { agendaStyles } from './agendaStyles';
import { CalendarService } from './CalendarService';
import { LinkedStep } from './PatientBlocks';

/**
 * A stepId of null or undefined means that no form is linked, and onChange(null) removes the link.
 */
interface StepFieldProps {
  patientId: number;
  /** All programmes that this type of event offers. */
  stepTypes: Program[];
  /**
   * Limits both the existing forms that can be picked and the programmes for which a form can be
   * created.
   */
  selectedPrograms: Program[];
  stepId?: number | null;
  onChange: (stepId: number | null) => void;
}

/** Two forms of the same kind differ only by their date, which is shown with the name. */
const toItem = ({ Id, Label, EffectiveDateTime }: PatientStep) => ({
  Value: Id,
  Label: [Label, EffectiveDateTime && FilterDatePatientSlash(EffectiveDateTime)].filter(Boolean).join(' - '),
});

/** Links a form of the patient to the event, or creates one for it. */
export function StepField({ patientId, stepTypes, selectedPrograms, stepId, onChange }: StepFieldProps) {
  const { submit, isSubmitting } = useSubmit();
  const [isChoosing, setIsChoosing] = useState(false);
  const stepTypeIds = stepTypes.map(({ Id }) => Id);
  // The request names all programmes of the type, not just the selected ones. A linked form is
  // thus still found after its programme has been deselected, and a new selection needs only
  // another filter. A reply without data counts as an empty list.
  const steps = useLoad({
    name: 'GetStepsForPatients',
    ask: async () => (await new CalendarService().GetStepsForPatients(stepTypeIds, [patientId])).data ?? [],
    subject: patientId,
  });
  const word = getFormLabel().toLowerCase();
  const linked = steps.value?.find(({ Id }) => isSameId(Id, stepId));
  // Keeps the forms whose StepTypeId is among the selected programmes. With programmes 4 and 6
  // selected, a form of programme 5 isn't offered, though it would still be shown if it were the
  // linked one.
  const offered = steps.value?.filter(({ StepTypeId }) => selectedPrograms.some(({ Id }) => isSameId(Id, StepTypeId)));

  // The modal closes before the request starts, and the loader takes the place of the field. The
  // new form's id is handed to onChange, and the patient's forms are among what is refreshed,
  // because the id can be shown as linked only once the list contains it.
  const create = (program: Program) => {
    setIsChoosing(false);
    void submit({
      name: `createStep ${program.Id}`,
      creates: true,
      refreshes: ['formsRefresh', steps.reload],
      send: async () => (await new StepTypeService().createStep(patientId, program.Id)).data?.Id,
      onDone: onChange,
    });
  };

  // A load that waits for a connection isn't given a loader, which might turn for a long time. It
  // falls through to the notice below, from where it can be retried.
  if (isSubmitting || (steps.status === 'loading' && !steps.isOffline)) {
    return <ActivityIndicator color={COLORS.PRIMARY_COLOR} style={styles.loading} />;
  }
  // A linked form hides the picker and the creation row, so it has to be unlinked before another
  // can be chosen.
  if (linked) return <LinkedStep step={linked} onUnlink={() => onChange(null)} />;
  // A failed list doesn't prevent creating a form: the row for a new one stays under the notice.
  // The picked value is turned into a number because onChange takes numeric ids.
  return (
    <View>
      {steps.status !== 'ready' && (
        <RetryNotice text={`Les ${word}s n’ont pas pu être chargés.`} onRetry={steps.reload} />
      )}
      {offered?.length ? (
        <PickerComponent
          label={`Sélectionner un ${word}`}
          placeholder={`Sélectionner un ${word}`}
          listItem={offered.map(toItem)}
          returnSelected={(id) => onChange(Number(id))}
          touchableArrow
        />
      ) : null}
      <OpenerRow label={`Associer un nouveau ${word}`} icon="plus" onPress={() => setIsChoosing(true)} />
      <ModalComponent title="Créer un programme" showModal={isChoosing} closeModal={() => setIsChoosing(false)}>
        {selectedPrograms.map((program) => (
          <OpenerRow key={program.Id} label={program.Label ?? ''} icon="plus" onPress={() => create(program)} />
        ))}
        {selectedPrograms.length === 0 && (
          <Text style={agendaStyles.hint}>
            {`Veuillez associer un ou plusieurs programmes à l'événement pour choisir un ${word} pour ce patient`}
          </Text>
        )}
      </ModalComponent>
    </View>
  );
}

// The loader is as high as the row that replaces it, so that the fields below don't move.
const styles = StyleSheet.create({ loading: { height: TOUCH_SIZE } });
