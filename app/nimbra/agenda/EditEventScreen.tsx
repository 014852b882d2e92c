import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { FilterDatePatientSlash } from '@/core/dates';
import { showToast } from '@/core/GenericFunctions';
import type { ScreenProps } from '@/core/navigation/routes';
import { setAgendaRefresh } from '@/core/store/eventSlice';
import { useCommonDispatch } from '@/core/store/hooks';
import { keyboard } from '@/platform/keyboard';
import { InputComponent } from '@/ui/fields/InputComponent';
import { Loaded } from '@/ui/load/Loaded';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { TEXT_GREY, WHITE } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { EventService } from '../services/EventService';
import type { Evenement } from '../services/EventService.types';
import { PatientService } from '../services/PatientService';
import { agendaStyles } from './agendaStyles';
import { ButtonBar } from './ButtonBar';
import { CalendarService } from './CalendarService';
import { EventEndings } from './EventEndings';
import { EventFields } from './EventFields';
import { type ChangeForm, checkAllInfos, EDITION, type EventForm, readForm, toUpdatedEvent } from './eventForm.rules';
import { getPrograms } from './eventPatients.rules';
import { getEventSteps } from './loadEventDetail';

const calendar = new CalendarService();

async function getDestinatairesAndPatients(event: Evenement): Promise<EventForm> {
  const [annexes, steps] = await Promise.all([calendar.getPatientAnnexData(event.Id), getEventSteps(event)]);
  return readForm(event, annexes.data, steps);
}

export function EditEventScreen(props: ScreenProps<'AgendaEditEvent'>) {
  const { event } = props.route.params;
  const dispatch = useCommonDispatch();
  const [changes, setChanges] = useState<Partial<EventForm>>({});
  const [seriesBanner, setSeriesBanner] = useState('');
  const stored = useLoad({
    name: 'getDestinatairesAndPatients',
    ask: () => getDestinatairesAndPatients(event),
    isEdited: true,
  });
  const types = useLoad({
    name: 'getEventType',
    ask: async () => (await calendar.GetEventsTypes()).data,
    isEdited: true,
  });

  const form = stored.value && { ...stored.value, ...changes };
  const change: ChangeForm = (more) => setChanges((last) => ({ ...last, ...more }));
  const type = types.value?.find(({ Code }) => Code === event.EvenementTypeCode);
  const programs = getPrograms(type, event);
  const isTitleLocked = !types.value || Boolean(type?.StepTypes);

  useSubmit(props, {
    updateEvent: (submit) => {
      // Without the loaded participants the update would delete them.
      if (!form) return showToast('Les participants de l’événement ne sont pas chargés.');
      const refusal = checkAllInfos(EDITION, { form, type, now: new Date() });
      if (refusal) return showToast(refusal);
      keyboard.dismiss();
      return submit({
        name: 'updateEvent',
        confirm: { title: 'Voulez-vous modifier cet événement ?', option: 'Confirmer' },
        send: () => new EventService().UpdateEvenement(toUpdatedEvent(event.Id, form)),
        success: "L'événement a bien été modifié",
        onDone: () => dispatch(setAgendaRefresh(true)),
        closes: true,
      });
    },
  });

  if ((event.IdEvenementRecurrent ?? 0) > 0 && !seriesBanner) {
    return (
      <SeriesQuestion
        onDetach={() => {
          change({ IdEvenementRecurrent: null });
          setSeriesBanner('Cet événement sera détaché de la série récurrente');
        }}
        onKeep={() => setSeriesBanner("Vous êtes en train de modifier une série d'événements récurrents")}
      />
    );
  }

  return (
    <View style={agendaStyles.screen}>
      {seriesBanner ? <Text style={styles.banner}>{seriesBanner}</Text> : null}
      {types.status === 'failed' && (
        <RetryNotice text="Le type de l’événement n’a pas pu être chargé." onRetry={types.reload} />
      )}
      <Loaded load={stored} failed="Les participants de l’événement n’ont pas pu être chargés.">
        {() =>
          form && (
            <>
              <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={agendaStyles.content}>
                {event.IdStep ? <OwningStep stepId={event.IdStep} /> : null}
                <Text
                  style={[agendaStyles.text, styles.type]}
                >{`Type d'événement : ${event.EvenementTypeLabel ?? ''}`}</Text>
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
                event={event}
                isAlone={!form.IdEvenementRecurrent}
                leave={() => props.navigation.isFocused() && props.navigation.pop(2)}
              />
            </>
          )
        }
      </Loaded>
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
