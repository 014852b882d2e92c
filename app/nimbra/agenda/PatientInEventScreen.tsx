/*
 * Edits one patient of an event directly in the store, with no save button of its own. Each field
 * calls change, which merges its few fields into agenda.patientInEvent, and the new entry comes
 * back through the selector to be rendered. Participation, comment, linked form and reminder all
 * take this path, and so does removal, which is only a mark on the entry. The reminder part also
 * needs the list of possible ways, which it loads if the store has none.
 */
import { useEffect, useEffectEvent } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { isSameId } from '@/core/ids';
import type { ScreenProps } from '@/core/navigation/routes';
import { setEventPatientNotificationAlertConfig } from '@/core/store/globalStatusSlice';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { CheckRow } from '@/ui/checkbox/CheckRow';
import { InputComponent } from '@/ui/fields/InputComponent';
import { InputPhoneNumberComponent } from '@/ui/fields/InputPhoneNumberComponent';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { EventService } from '../services/EventService';
import { useRights } from '../user/rights';
import type { EventPatientEntry } from './agenda.types';
import { setPatientInEvent } from './agendaSlice';
import { agendaStyles } from './agendaStyles';
import { ButtonBar } from './ButtonBar';
import {
  EventParticipationStatus,
  getParticipation,
  getReminderDays,
  getReminderEmail,
  getReminderPhone,
  hasReminder,
  hasValidEmail,
  hasValidPhone,
} from './eventPatients.rules';
import { PatientInfos } from './PatientBlocks';
import { StepField } from './StepField';

/**
 * Changes are partial: a field sends only what it edits, and the rest of the entry is kept.
 */
interface EntryProps {
  entry: EventPatientEntry;
  change: (changes: Partial<EventPatientEntry>) => void;
}

/** Edits the patient of an event. His data are in the store, from which the event's form takes each change at once. */
export function PatientInEventScreen({ route, navigation }: ScreenProps<'PatientInEvent'>) {
  const { type, selectedPrograms } = route.params;
  const dispatch = useCommonDispatch();
  const can = useRights();
  const stored = useCommonSelector(({ agenda }) => agenda.patientInEvent);
  // An array in the store is treated as no patient at all, and the screen then renders nothing.
  const entry = Array.isArray(stored) ? undefined : stored;

  // The current entry is read from the store at the time of the call, not taken from the last
  // render. Two changes made before a new render therefore add up, where spreading the rendered
  // entry would let the second undo the first.
  const change: EntryProps['change'] = (changes) =>
    dispatch((_dispatch, getState) => {
      const now = getState().agenda.patientInEvent;
      // A change can arrive late, for example when StepField has finished creating a form. It is
      // dropped if the store by then holds no patient, another patient, or the same patient under
      // another owner, so it can't land on the wrong entry.
      if (!entry || Array.isArray(now) || !isSameId(now.Id, entry.Id) || now.owner !== entry.owner) return;
      dispatch(setPatientInEvent({ ...now, ...changes }));
    });
  // As an effect event it sees the latest entry without being a dependency of the effect. Only a
  // null or undefined delay becomes 1; a delay already given, even an empty text, is kept.
  const giveDelay = useEffectEvent(() =>
    change({ NotificationPatientTemporality: entry?.NotificationPatientTemporality ?? 1 }),
  );
  // Without a reminder the delay stays as it is: looking at a patient must not change the event.
  const isReminded = entry !== undefined && hasReminder(entry);
  // Runs when another patient is shown or when the reminder goes on or off. Ticking the first
  // reminder of an entry without a delay thus stores 1. Emptying the delay field later doesn't
  // bring the 1 back, as neither dependency changes.
  useEffect(() => {
    if (isReminded) giveDelay();
  }, [entry?.Id, isReminded]);

  // This return has to stay below the hooks, which must run in the same order on every render.
  if (!entry) return null;
  const participation = getParticipation(entry);
  // The entry is marked, not deleted, so that the mark can travel to the event's form like any
  // other change. The focus test keeps a second press, made while the screen is already leaving,
  // from going back twice.
  const remove = () => {
    change({ removed: true });
    if (navigation.isFocused()) navigation.goBack();
  };

  // The form field is shown only for a type that offers programmes. The reminder needs both the
  // user's right and the type's permission.
  return (
    <View style={agendaStyles.screen}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={agendaStyles.content}>
        <PatientInfos patient={entry} />
        <View style={[styles.participation, { borderLeftColor: participation.color }]}>
          <PickerComponent
            label="Participation"
            listItem={EventParticipationStatus}
            selectedValue={participation.Value}
            returnSelected={(code) => change({ StatusLabel: String(code) })}
            touchableArrow
          />
        </View>
        <InputComponent
          title="Commentaire"
          numberOfLines={3}
          value={entry.Comment}
          onChange={(Comment) => change({ Comment })}
        />
        {type?.StepTypes?.length ? (
          <StepField
            patientId={entry.Id}
            stepTypes={type.StepTypes}
            selectedPrograms={selectedPrograms}
            stepId={entry.Form}
            onChange={(Form) => change({ Form })}
          />
        ) : null}
        {can.user('CanSendNotifForPatientFromEvent') && type?.AllowPatientRdvNotification && (
          <ReminderFields entry={entry} change={change} />
        )}
      </ScrollView>
      <ButtonBar buttons={[{ text: 'Retirer le patient', color: COLORS.DANGER_COLOR, onPress: remove }]} />
    </View>
  );
}

/**
 * Shows the ways of reminding that are available, and for each ticked one the number or address to
 * use. The ticks are kept in the entry, the available ways in the global status.
 */
function ReminderFields({ entry, change }: EntryProps) {
  const ways = useCommonSelector(({ globalStatus }) => globalStatus.eventPatientNotificationAlertConfig);
  // They are loaded at the connection, which may have failed.
  const { status, reload } = useLoad({
    name: 'getReminderWays',
    // The request is enabled only while the store holds no ways, so a result that is already there
    // is used as it is.
    ask: () => new EventService().getEventPatientNotificationAlertConfig(),
    storeWith: setEventPatientNotificationAlertConfig,
    isEnabled: !ways,
    isQuiet: true,
  });
  const { SendSmsNotification: bySms, SendEmailNotification: byMail } = entry;
  // The notice is limited to the case where nothing is stored; with ways in the store, a failed
  // status is of no interest.
  if (!ways && status === 'failed') {
    return <RetryNotice text="Les rappels possibles n’ont pas pu être chargés." onRetry={reload} />;
  }
  // Covers both the time before the ways are known and the case where neither SMS nor mail is
  // available.
  if (!ways?.IsSMSAlert && !ways?.IsMailAlert) return null;

  // A number or address field needs its way to be available and ticked. The delay is common to
  // both ways and appears as soon as hasReminder holds. It is stored as typed, even if
  // getReminderDays finds no usable number of days in it; the field is then marked invalid but the
  // text isn't lost.
  return (
    <View style={agendaStyles.section}>
      <Text style={agendaStyles.caption}>Envoyer un rappel de rdv au patient</Text>
      {ways.IsSMSAlert && (
        <CheckRow
          label="Rappel par SMS"
          isOn={Boolean(bySms)}
          onPress={() => change({ SendSmsNotification: !bySms })}
        />
      )}
      {ways.IsSMSAlert && bySms && (
        <InputPhoneNumberComponent
          title="Numéro de téléphone"
          value={getReminderPhone(entry)}
          validity={hasValidPhone(entry)}
          errorMessage="Merci d'entrer un numéro de téléphone valide"
          onChange={(number) => change({ NotificationPatientPhoneNumber: number })}
        />
      )}
      {ways.IsMailAlert && (
        <CheckRow
          label="Rappel par mail"
          isOn={Boolean(byMail)}
          onPress={() => change({ SendEmailNotification: !byMail })}
        />
      )}
      {ways.IsMailAlert && byMail && (
        <InputComponent
          title="Adresse email"
          kind="email"
          value={getReminderEmail(entry)}
          validity={hasValidEmail(entry)}
          errorMessage="Merci d'entrer un mail valide"
          onChange={(address) => change({ NotificationPatientEmailAddress: address })}
        />
      )}
      {hasReminder(entry) && (
        <InputComponent
          title="Temporalité (en jours) *"
          keyboardType="numeric"
          value={String(entry.NotificationPatientTemporality ?? '')}
          validity={Boolean(getReminderDays(entry))}
          onChange={(days) => change({ NotificationPatientTemporality: days })}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ participation: { marginHorizontal: 10, borderLeftWidth: 4 } });
