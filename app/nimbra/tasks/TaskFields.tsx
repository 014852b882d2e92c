import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { FilterDatePatientSlash, formatDate } from '@/core/dates';
import { showActionSheet } from '@/core/GenericFunctions';
import type { Id } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonDispatch } from '@/core/store/hooks';
import { RoundButtonFontAwesome5Component } from '@/ui/buttons/RoundButtonFontAwesome5Component';
import { SwitchRow } from '@/ui/checkbox/SwitchRow';
import { InputComponent } from '@/ui/fields/InputComponent';
import { OpenerRow } from '@/ui/fields/OpenerRow';
import { toPlainText } from '@/ui/html/toPlainText';
import { openSelectableList } from '@/ui/list/openSelectableList';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { BLACK, fill, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { DocumentHelper, getOpeningKey } from '../files/DocumentHelper';
import { PatientService } from '../services/PatientService';
import type { TaskTag } from '../services/TaskService.types';
import { readTaskDate } from './taskDates.rules';
import { findReminderDate, type TaskValues } from './taskForm.rules';

interface FieldProps {
  values: TaskValues;
  change: (changes: Partial<TaskValues>) => void;
  disabled: boolean;
}

const BUTTON = {
  size: 18,
  color: WHITE,
  backgroundColor: COLORS.PRIMARY_COLOR,
  style: { alignSelf: 'center' },
} as const;

function describeReminder(date: Date): string {
  const day = FilterDatePatientSlash(date);
  return formatDate().subtract(1, 'day').isAfter(date)
    ? `La date de rappel (${day}) est dans le passé, un email sera envoyé à la création de la tâche`
    : `Un email de rappel sera envoyé le ${day} aux destinataires.`;
}

export function ReminderFields({ values, change, disabled }: FieldProps) {
  const { hasReminder, reminderDays } = values;
  const date = readTaskDate(findReminderDate(values));
  return (
    <>
      <SwitchRow
        label="Ajouter un rappel"
        value={hasReminder}
        onChange={(isOn) => change({ hasReminder: isOn, ...(isOn && { reminderDays: '0' }) })}
        disabled={disabled}
      />
      {hasReminder && (
        <InputComponent
          title="Nombre de jours"
          keyboardType="numeric"
          value={reminderDays}
          validity={date !== undefined}
          onChange={(text) => change({ reminderDays: text })}
          disabled={disabled}
        />
      )}
      {hasReminder && date && <Text style={styles.note}>{describeReminder(date)}</Text>}
    </>
  );
}

export function TagsRow({ offered, values, change, disabled }: FieldProps & { offered: TaskTag[] }) {
  const toChoice = (tag: TaskTag) => ({ ...tag, Id: tag.DataId, Label: tag.DataLabel });
  const goToActionsSelection = () =>
    openSelectableList({
      title: 'Actions',
      listToDisplay: offered.map(toChoice),
      alreadySelectedList: values.tags.map(toChoice),
      multiselect: true,
      canSendEmptyList: true,
      validateFunction: (tags) => change({ tags }),
    });
  const lines = values.tags.map(({ DataLabel }) => DataLabel);
  return <OpenerRow label="Actions" lines={lines} onPress={goToActionsSelection} disabled={disabled} />;
}

/**
 * The field for the comment. A formatted comment can only be read, until the person agrees to turn it into plain text.
 */
export function CommentField({ values: { comment }, change, disabled }: FieldProps) {
  const [isWritten, setIsWritten] = useState(false);

  const write = (text: string) => {
    setIsWritten(true);
    change({ comment: text });
  };
  const askToWrite = () =>
    showActionSheet(
      'Confirmer',
      'Attention: La modification de ce commentaire entraînera la perte de la mise en forme.',
      () => write(toPlainText(comment)),
    );
  const read = () => NavigationService.push({ name: 'ConsultNote', params: { text: comment } });

  return isWritten || comment === '' ? (
    <InputComponent title="Commentaire" numberOfLines={4} value={comment} onChange={write} disabled={disabled} />
  ) : (
    <View style={styles.line}>
      <Text style={styles.text}>Lire Commentaire</Text>
      {!disabled && (
        <RoundButtonFontAwesome5Component {...BUTTON} label="Modifier le commentaire" name="pen" onPress={askToWrite} />
      )}
      <RoundButtonFontAwesome5Component {...BUTTON} label="Lire le commentaire" name="eye" onPress={read} />
    </View>
  );
}

export function DocumentLine({ patientId, fileKey, disabled }: { patientId: Id; fileKey: string; disabled: boolean }) {
  const dispatch = useCommonDispatch();
  const { value, status, reload } = useLoad({
    name: 'loadDocData',
    ask: async () => (await new PatientService().GetAttachmentLightByPatientIdAndFileKey(patientId, fileKey)).data,
  });

  if (!value) return status === 'failed' && <RetryNotice text="Le fichier n’a pas pu être chargé." onRetry={reload} />;

  return (
    <View style={styles.line}>
      <Text numberOfLines={1} style={styles.text}>
        Fichier : {value.FileName || 'nom du fichier'}
      </Text>
      <RoundButtonFontAwesome5Component
        {...BUTTON}
        label="Ouvrir le fichier"
        name="eye"
        disabled={disabled}
        opening={getOpeningKey(value)}
        onPress={() => void new DocumentHelper().openDocument(value, dispatch)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  note: { marginHorizontal: 15, marginBottom: 5, fontStyle: 'italic', color: TEXT_GREY },
  line: { ...row, alignItems: 'center', gap: 10, minHeight: TOUCH_SIZE, marginVertical: 5, marginHorizontal: 10 },
  text: { ...fill, fontSize: 16, color: BLACK },
});
