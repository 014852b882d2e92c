/*
 * Shows a patient of an event as a card that unfolds on a press. The closed card shows the name
 * and, as the colour of its left border, the participation. The open one adds the patient's
 * details, reminder note, comment and linked form, using the blocks that the editing screens
 * share.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { getFormLabel } from '@/core/config/featureSwitchboard';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { fill, row, TEXT_GREY, TOUCH_SIZE } from '@/ui/styles/shared';
import { generateNameRNIV } from '../patient/identity.rules';
import type { PatientStep } from '../services/FormService.types';
import type { EvenementType, EventPatientEntry } from './agenda.types';
import { agendaStyles } from './agendaStyles';
import { getParticipation, hasReminder } from './eventPatients.rules';
import { LinkedStep, PatientInfos } from './PatientBlocks';

/**
 * The caller finds the linked form and passes it as step. The type serves only to tell whether a
 * missing form deserves a message.
 */
interface PatientAgendaProps {
  patient: EventPatientEntry;
  type?: EvenementType;
  step?: PatientStep;
}

/**
 * Passed as the note of PatientInfos only if hasReminder accepts the patient.
 */
const REMINDER = "Un rappel d'événement est programmé pour ce patient";

/** One patient of an event, to be read only. */
export function PatientAgendaComponent({ patient, type, step }: PatientAgendaProps) {
  // Each card has its own state and starts closed, so several can be open at the same time.
  const [isOpen, setIsOpen] = useState(false);
  const participation = getParticipation(patient);
  const name = generateNameRNIV(patient);

  // A linked form is shown whatever the type is. Without one, the "non renseigné" message appears
  // only if the type offers at least one programme; for a type with no StepTypes, or an empty
  // list, nothing is said about forms.
  return (
    <View style={[styles.card, { borderLeftColor: participation.color }]}>
      <Touchable label={name} aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={styles.header}>
        <Text style={[agendaStyles.text, fill]}>{name}</Text>
        <Glyph name={isOpen ? 'chevron-up' : 'chevron-down'} size={16} color={TEXT_GREY} />
      </Touchable>
      {isOpen && (
        <>
          <PatientInfos patient={patient} note={hasReminder(patient) ? REMINDER : undefined} />
          <Text style={agendaStyles.text}>{participation.Label}</Text>
          {patient.Comment ? (
            <>
              <Text style={agendaStyles.caption}>Commentaire</Text>
              <Text style={agendaStyles.text}>{patient.Comment}</Text>
            </>
          ) : null}
          {step && <LinkedStep step={step} />}
          {!step && type?.StepTypes?.length ? (
            <>
              <Text style={agendaStyles.text}>{getFormLabel()} non renseigné</Text>
              <Text style={styles.note}>
                {"(vous pouvez le sélectionner via la page de modification de l'événement)"}
              </Text>
            </>
          ) : null}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginVertical: 4, marginHorizontal: 10, borderLeftWidth: 4 },
  header: { ...row, alignItems: 'center', minHeight: TOUCH_SIZE },
  note: { marginHorizontal: 10, fontStyle: 'italic', color: TEXT_GREY },
});
