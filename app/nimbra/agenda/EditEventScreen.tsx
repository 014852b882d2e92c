import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { FilterDatePatientSlash, formatDate } from '@/core/dates';
import { showToast } from '@/core/GenericFunctions';
import { closeScreen } from '@/core/navigation/ownPlace';
import type { ScreenProps } from '@/core/navigation/routes';
import { keyboard } from '@/platform/keyboard';
import { useEditedRecord } from '@/ui/edit/useEditedRecord';
import { InputComponent } from '@/ui/fields/InputComponent';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { TEXT_GREY, WHITE } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { EventService } from '../services/EventService';
import { PatientService } from '../services/PatientService';
import { useRights } from '../user/rights';
import type { DetailedEvent } from './agenda.types';
import { agendaStyles } from './agendaStyles';
import { ButtonBar } from './ButtonBar';
import { CalendarService } from './CalendarService';
import { CHANGED_AGENDA } from './changedAgenda';
import { EventEndings } from './EventEndings';
import { EventFields } from './EventFields';
import { checkAllInfos, EDITION, type EventForm, readForm, toUpdatedEvent } from './eventForm.rules';
import { getPrograms } from './eventPatients.rules';
import { readEvent } from './loadEventDetail';

const calendar = new CalendarService();

export function EditEventScreen(props: ScreenProps<'AgendaEditEvent'>) {
  const { event } = props.route.params;
  const areRemindersFixed = !useRights().user('CanSendNotifForPatientFromEvent');
  // Whether the event is removed from its series; undefined until the user has chosen.
  const [isDetached, setIsDetached] = useState<boolean>();
  const types = useLoad({
    name: 'getEventType',
    ask: async () => (await calendar.GetEventsTypes()).data,
    isEdited: true,
  });

  const type = types.value?.find(({ Code }) => Code === event.EvenementTypeCode);
  const findMistake = (edited: EventForm, stored: DetailedEvent = event) => {
    // Who came and what was done is entered afterwards: only a new start must not lie in the past.
    const isMoved = !formatDate(edited.DateDebut).isSame(stored.DateDebut);
    return checkAllInfos(EDITION, { form: edited, type, now: isMoved ? new Date() : undefined, areRemindersFixed });
  };
  const { form, stored, change, save, isChanged } = useEditedRecord({
    name: 'readEvent',
    given: event,
    read: () => readEvent(event.Id),
    toForm: (stored: DetailedEvent = event) => readForm(stored),
    lists: { Users: ({ Id }) => Id, Patients: ({ Id }) => Id },
    together: [
      ['LocationType', 'Lieu', 'City', 'PostalCode', 'InseeCode'],
      ['DateDebut', 'DateFin'],
    ],
    check: findMistake,
  });
  const programs = getPrograms(type, form);
  const isTitleLocked = !types.value || Boolean(type?.StepTypes);

  useSubmit(props, {
    updateEvent: (submit) => {
      const mistake = findMistake(form, stored);
      if (mistake) return showToast(mistake);
      keyboard.dismiss();
      return submit({
        name: 'updateEvent',
        confirm: { title: 'Voulez-vous modifier cet événement ?', option: 'Confirmer' },
        send: () =>
          save((changed) => {
            const edited = isDetached ? { ...changed, IdEvenementRecurrent: null } : changed;
            return new EventService().UpdateEvenement(toUpdatedEvent(event.Id, edited));
          }),
        success: "L'événement a bien été modifié",
        refreshes: CHANGED_AGENDA,
        closes: true,
      });
    },
  });

  if ((event.IdEvenementRecurrent ?? 0) > 0 && isDetached === undefined) {
    return <SeriesQuestion onDetach={() => setIsDetached(true)} onKeep={() => setIsDetached(false)} />;
  }

  return (
    <View style={agendaStyles.screen}>
      {isDetached !== undefined && (
        <Text style={styles.banner}>
          {isDetached
            ? 'Cet événement sera détaché de la série récurrente'
            : "Vous êtes en train de modifier une série d'événements récurrents"}
        </Text>
      )}
      {types.status === 'failed' && (
        <RetryNotice text="Le type de l’événement n’a pas pu être chargé." onRetry={types.reload} />
      )}
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={agendaStyles.content}>
        {form.IdStep ? <OwningStep stepId={form.IdStep} /> : null}
        <Text style={[agendaStyles.text, styles.type]}>{`Type d'événement : ${form.EvenementTypeLabel ?? ''}`}</Text>
        {type?.StepTypes?.length ? <Text style={agendaStyles.caption}>Programme(s) *</Text> : null}
        {programs.map(({ Id, Label }) => (
          <Text key={Id} style={agendaStyles.text}>
            {Label}
          </Text>
        ))}
        <InputComponent
          title="Titre de l'événement"
          value={form.Label}
          onChange={(Label) => change({ Label })}
          disabled={isTitleLocked}
        />
        <EventFields
          kind={EDITION}
          form={form}
          change={change}
          type={type}
          programs={programs}
          canBePrivate={!isTitleLocked}
        />
      </ScrollView>
      <EventEndings
        event={stored ?? event}
        hasChanges={isChanged}
        isAlone={isDetached || !form.IdEvenementRecurrent}
        leave={() => closeScreen(props, 2)}
      />
    </View>
  );
}

function SeriesQuestion({ onDetach, onKeep }: { onDetach: () => void; onKeep: () => void }) {
  const color = COLORS.PRIMARY_COLOR;
  return (
    <View style={agendaStyles.screen}>
      <Text role="heading" style={[agendaStyles.text, styles.question]}>
        Cet événement est récurrent, que souhaitez-vous faire ?
      </Text>
      <ButtonBar buttons={[{ text: 'Modifier uniquement cet événement', color, onPress: onDetach }]} />
      <Text style={styles.note}>{"Modifier uniquement cet évènement le détachera de la série d'évènements"}</Text>
      <ButtonBar buttons={[{ text: 'Modifier la série', color, onPress: onKeep }]} />
      <Text style={styles.note}>Modifier la série modifiera tous les évènements de la série futurs à celui-ci</Text>
    </View>
  );
}

/** The patient's form from which the appointment was made. */
function OwningStep({ stepId }: { stepId: number }) {
  const { value: step } = useLoad({
    name: 'GetPatientStep',
    ask: async () => (await new PatientService().GetPatientStep(stepId)).data,
    isQuiet: true,
  });
  if (!step?.Id) return null;
  const since = step.CreationDate ? ` du ${FilterDatePatientSlash(step.CreationDate)}` : '';
  return (
    <>
      <Text style={[agendaStyles.text, styles.type]}>{`Ce RDV est rattaché au ${step.Label ?? ''}${since}`}</Text>
      {step.State === 'CLOTURE' && (
        <Text style={[agendaStyles.text, styles.closed]}>Le parcours associé à ce rendez-vous a été supprimé</Text>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  banner: { padding: 10, textAlign: 'center', color: WHITE, backgroundColor: COLORS.SECONDARY_COLOR },
  type: { marginTop: 12 },
  closed: { color: COLORS.DANGER_COLOR },
  question: { marginVertical: 25, fontWeight: 'bold', textAlign: 'center' },
  note: { marginBottom: 20, marginHorizontal: 20, textAlign: 'center', color: TEXT_GREY },
});
