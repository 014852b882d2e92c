import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { FilterDatePatientSlash } from '@/core/dates';
import { writeAuthor } from '@/core/helpers/texts';
import type { Id } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Touchable } from '@/ui/buttons/Touchable';
import { CardItemComponent } from '@/ui/cards/CardItemComponent';
import { VignettePs } from '@/ui/cards/VignettePs';
import { Glyph } from '@/ui/icons/Glyph';
import { BLACK, fill, middle, row, TEXT_GREY, TOUCH_SIZE } from '@/ui/styles/shared';
import { alertLevel, statusLevel } from '../patient/constants';
import type { PatientStepAlert } from '../services/TaskService.types';
import { readTaskDate } from './taskDates.rules';
import { newStatutChange } from './taskStatus.rules';

interface AlertLineProps {
  /** The task. Its `Status` is the one to show. */
  task: PatientStepAlert;
  /** The recipient whose status that is, if he isn't the account acted for. */
  receiverId?: Id;
  onChangeStatus: (taskId: number, newStatus: number) => void;
  renderPatientDescription?: boolean;
}

export const TASK_LIST_TEXTS = { empty: 'Aucune tâche à afficher', failed: 'Les tâches n’ont pas pu être chargées.' };

/** The card of a task, memoised because its list renders all rows at each change. */
export const AlertLineComponent = memo(function AlertLineComponent(props: AlertLineProps) {
  const { task, receiverId, onChangeStatus, renderPatientDescription = true } = props;
  const { Label, Patient, CreatorConnectedUser: creator } = task;
  const status = statusLevel.find(({ value }) => value === task.Status);
  const level = alertLevel.find(({ value }) => value === task.AlertLevel);
  const dueDate = readTaskDate(task.DueDate);
  const due = dueDate && FilterDatePatientSlash(dueDate);
  const birth = Patient?.BirthDate && FilterDatePatientSlash(Patient.BirthDate);
  const patient = renderPatientDescription && [Patient?.FullName, birth].filter(Boolean).join(' - ');

  return (
    <CardItemComponent style={styles.card}>
      <Touchable
        label={[Label, due, patient, level?.label, writeAuthor('créée', creator?.LastName, creator?.FirstName)]}
        onPress={() => NavigationService.push({ name: 'AddTask', params: { task, patient: Patient, receiverId } })}
        style={styles.task}
      >
        <VignettePs
          firstName={creator?.FirstName}
          lastName={creator?.LastName}
          size={50}
          backgroundColor={level?.color ?? COLORS.PRIMARY_COLOR}
        />
        <View style={fill}>
          <Text numberOfLines={1} style={styles.label}>
            {Label}
          </Text>
          {due ? <Text style={styles.detail}>{due}</Text> : null}
          {patient ? <Text style={styles.detail}>{patient}</Text> : null}
        </View>
      </Touchable>
      {status && (
        <Touchable
          label={`${status.label} : changer le statut de ${Label ?? 'la tâche'}`}
          onPress={() => onChangeStatus(task.Id, newStatutChange(status.value))}
          style={[styles.pill, { backgroundColor: status.color }]}
        >
          <Glyph name={status.icon} solid size={13} color={BLACK} />
          <Text style={styles.status}>{status.label}</Text>
        </Touchable>
      )}
    </CardItemComponent>
  );
});

const styles = StyleSheet.create({
  card: { ...row, alignItems: 'center', marginVertical: 4, marginHorizontal: 8 },
  task: { ...fill, ...row, alignItems: 'center', gap: 10, padding: 10 },
  label: { fontSize: 16, fontWeight: 'bold', color: BLACK },
  detail: { color: TEXT_GREY },
  pill: { ...middle, gap: 2, minWidth: 72, minHeight: TOUCH_SIZE, marginRight: 10, borderRadius: 22 },
  status: { fontSize: 12, color: BLACK },
});
