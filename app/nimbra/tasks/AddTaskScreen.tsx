import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { showToast } from '@/core/GenericFunctions';
import { isSameId } from '@/core/ids';
import type { ScreenProps } from '@/core/navigation/routes';
import { useHeaderActions } from '@/core/navigation/useHeaderActions';
import { InfoBlocComponent, TypeInfoBloc } from '@/ui/cards/InfoBlocComponent';
import { SwitchRow } from '@/ui/checkbox/SwitchRow';
import { DatePickerComponent } from '@/ui/dates/DatePickerComponent';
import { LAST_DATE } from '@/ui/dates/ownDate';
import { InputComponent } from '@/ui/fields/InputComponent';
import { OpenerRow } from '@/ui/fields/OpenerRow';
import { BlockScreenWithLoaderComponent } from '@/ui/frame/BlockScreenWithLoaderComponent';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { SmallPickerComponent } from '@/ui/pickers/SmallPickerComponent';
import { BLACK, fill, PALE_GREY, WHITE } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { alertLevel, statusLevel } from '../patient/constants';
import { TaskService } from '../services/TaskService';
import { RelatedPatientsComponent } from './RelatedPatientsComponent';
import { formatDateToJson, readTaskDate } from './taskDates.rules';
import { CommentField, DocumentLine, ReminderFields, TagsRow } from './TaskFields';
import { findMistake, getTypeDefaults, takesRelatedPatients, toTaskForm } from './taskForm.rules';
import { TaskStatusEnum } from './taskStatus.rules';
import { useTaskEditor } from './useTaskEditor';

const NOT_INCLUDED = 'Votre compte n’a pas pu être ajouté aux destinataires. Veuillez réessayer.';

const service = new TaskService();

/**
 * Creates or edits a task. When the open screen gets another task, the key mounts a new form, so that nothing
 * typed for the first one stays.
 */
export function AddTaskScreen(props: ScreenProps<'AddTask'>) {
  const { task, patient } = props.route.params ?? {};
  return <TaskEditor key={`${task?.Id} ${patient?.Id}`} {...props} />;
}

function TaskEditor(props: ScreenProps<'AddTask'>) {
  const task = props.route.params?.task;
  const patient = props.route.params?.patient ?? task?.Patient;
  const patientId = patient?.Id ?? task?.PatientId ?? undefined;
  const editor = useTaskEditor(task, Boolean(patientId), props.route.params?.receiverId);
  const { account, receiver, stored, values, change, types } = editor;
  const { submit, isSubmitting } = useSubmit();

  const disabled = values.status === TaskStatusEnum.HANDLED;
  const findType = (id: unknown) => types.find(({ Id }) => isSameId(Id, String(id)));

  const keepRequestTask = () => {
    if (editor.isLoading || isSubmitting) return showToast('Veuillez patienter, une action est déjà en cours.');
    const mistake = editor.lacksMe ? NOT_INCLUDED : findMistake(values);
    if (mistake) return showToast(mistake);
    const setting = { patientId, account, receiver, now: new Date() };
    return submit({
      name: 'keepRequestTask',
      creates: !task,
      refreshes: 'taskRefresh',
      send: () =>
        task
          ? editor.save((changed, newest) => service.UpdateTask(toTaskForm(changed, { task: newest, ...setting })))
          : service.CreateTask(toTaskForm(values, setting)),
      success: task ? 'La tâche a bien été mise à jour' : 'La tâche a bien été ajoutée',
      closes: true,
    });
  };
  useHeaderActions(props, { validateTask: keepRequestTask });

  const openReceiversManager = () =>
    props.navigation.navigate('TaskRecipientsList', {
      patientId,
      relatedPatients: values.relatedPatients,
      userList: values.recipients,
      userListName: 'Destinataires',
      onGoBack: editor.setRecipients,
    });

  return (
    <View style={styles.screen}>
      {patientId ? <Text style={styles.patient}>Patient : {patient?.FullName || 'Non renseigné'}</Text> : null}
      {editor.missing.length > 0 && (
        <RetryNotice
          text="Les choix du formulaire n’ont pas tous pu être chargés."
          onRetry={() => editor.missing.forEach(({ reload }) => reload())}
        />
      )}
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
        {disabled && <Notice type={TypeInfoBloc.WARNING} text="Seul le statut est modifiable, car à l'état traité" />}
        {takesRelatedPatients(findType(values.type?.Id)) && (
          <>
            <RelatedPatientsComponent
              patientId={patientId}
              relatedPatientsSelected={values.relatedPatients}
              updateParentData={(relatedPatients) => change({ relatedPatients })}
              disabled={disabled || values.recipients.some(({ UserId }) => !isSameId(UserId, account))}
            />
            <Notice text="A partir du moment où un autre professionnel que vous ou une structure est ajouté, ce champ devient non modifiable" />
          </>
        )}
        <PickerComponent
          label="Type de tâche"
          placeholder="Type de tâche"
          listItem={types.map(({ Id, Label }) => ({ Label: Label ?? '', Value: Id }))}
          selectedValue={values.type?.Id}
          returnSelected={(id) => {
            const type = findType(id);
            if (type) change(getTypeDefaults(type, Boolean(patientId)));
          }}
          enabled={!disabled}
          touchableArrow
        />
        <Text style={styles.title}>{"Niveau d'alerte"}</Text>
        <SmallPickerComponent
          label="Niveau d'alerte"
          list={alertLevel}
          selectedValue={values.level}
          onChangeValue={({ value }) => change({ level: value })}
          disabled={disabled}
        />
        <Text style={styles.title}>Statut</Text>
        <SmallPickerComponent
          label="Statut"
          list={statusLevel}
          selectedValue={values.status}
          onChangeValue={({ value }) => change({ status: value })}
        />
        <DatePickerComponent
          title="Date d'échéance"
          value={readTaskDate(values.dueDate)}
          defaultValue={new Date()}
          maxDate={LAST_DATE}
          onChange={(date) => change({ dueDate: formatDateToJson(date) })}
          disabled={disabled}
        />
        {patientId ? (
          <SwitchRow
            label="Afficher dans la ligne de vie"
            value={values.isTimelineDisplay}
            onChange={(isTimelineDisplay) => change({ isTimelineDisplay })}
            disabled={disabled}
          />
        ) : null}
        <ReminderFields values={values} change={change} disabled={disabled} />
        {values.type?.ActionListKey ? (
          <TagsRow offered={editor.tags} values={values} change={change} disabled={disabled} />
        ) : null}
        <InputComponent
          title="Titre"
          value={values.title}
          onChange={(title) => change({ title })}
          disabled={disabled}
        />
        <CommentField values={values} change={change} disabled={disabled} />
        {!task && (
          <SwitchRow
            label="Faire partie des destinataires"
            value={editor.includesMe}
            onChange={editor.includeMe}
            disabled={disabled}
          />
        )}
        {!task && !editor.includesMe && (
          <Notice
            type={TypeInfoBloc.WARNING}
            text="Attention, vous ne verrez pas la tâche si vous ne faites pas partie des destinataires"
          />
        )}
        <OpenerRow
          label="Destinataires"
          lines={values.recipients.length ? values.recipients.map(({ User }) => User.FullName) : ['Aucun destinataire']}
          onPress={openReceiversManager}
          disabled={disabled}
        />
        {stored?.FileKey && patientId ? (
          <DocumentLine patientId={patientId} fileKey={stored.FileKey} disabled={disabled} />
        ) : null}
      </ScrollView>
      <BlockScreenWithLoaderComponent isLoading={editor.isLoading} />
    </View>
  );
}

function Notice({ text, type = TypeInfoBloc.INFO }: { text: string; type?: TypeInfoBloc }) {
  return <InfoBlocComponent text={text} type={type} style={styles.notice} />;
}

const styles = StyleSheet.create({
  screen: { ...fill, backgroundColor: WHITE },
  patient: { padding: 10, fontSize: 16, fontWeight: 'bold', color: BLACK, backgroundColor: PALE_GREY },
  form: { paddingBottom: 30 },
  title: { marginTop: 10, marginBottom: 4, marginLeft: 15, fontWeight: 'bold', color: BLACK },
  notice: { margin: 10 },
});
