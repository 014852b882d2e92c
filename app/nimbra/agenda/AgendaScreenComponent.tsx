/*
 * Loads the events and their types once and groups them by day, so that changing day or month only
 * picks from what is loaded. The chosen day lives here for display and is copied to the store when
 * the user presses a day. Returning to the foreground on a new date moves both copies, each only
 * if it still stood on the former today.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text } from 'react-native';

import { FilterDatePatient } from '@/core/dates';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { appState } from '@/platform/appState';
import { LoadedList } from '@/ui/load/LoadedList';
import { useLoad } from '@/ui/load/useLoad';
import { BLACK } from '@/ui/styles/shared';
import { useOpenPatient } from '../patient/useOpenPatient';
import { idUserIdentifie } from '../user/accountActedFor';
import { AgendaMonthComponent } from './AgendaMonthComponent';
import { setAgendaSelectedDay } from './agendaSlice';
import { getDayTitle, getEventsByDay } from './calendar.rules';
import { CalendarEventComponent } from './CalendarEventComponent';
import { CalendarService } from './CalendarService';

const service = new CalendarService();

const TEXTS = { empty: 'Aucun évènement prévu ce jour', failed: 'L’agenda n’a pas pu être chargé.' };

/**
 * Shows a month and the events of the chosen day: those of the open patient, otherwise those of the account acted for.
 */
export function AgendaScreenComponent() {
  const dispatch = useCommonDispatch();
  const patientId = useOpenPatient()?.Id;
  const idTechPs = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.idTechPs);
  const userId = useCommonSelector(idUserIdentifie);
  const storedDay = useCommonSelector(({ agenda }) => agenda.agendaSelectedDay);
  // Kept in state to remember which date the screen took for today, so that a change of date can
  // be noticed later.
  const [today, setToday] = useState(() => FilterDatePatient());
  const [selectedDay, setSelectedDay] = useState(today);

  // If the types can't be loaded, the dots take the colours that the events carry themselves.
  const types = useLoad({
    name: 'GetEventsTypes',
    ask: async () => (await service.GetEventsTypes()).data,
    isQuiet: true,
  });
  const events = useLoad({
    name: 'GetEventsByID',
    ask: async () => {
      // Exactly one of the two lists is filled. The answer comes in groups, and one person was
      // asked for, so the first group is read.
      const { data } = await (patientId ? service.GetEventsByID([patientId], []) : service.GetEventsByID([], [userId]));
      return data?.[0]?.Evenements ?? [];
    },
    subject: patientId ?? userId,
    refreshOn: 'agendaRefresh',
  });
  const days = getEventsByDay(events.value ?? [], types.value ?? [], idTechPs);

  // On leaving, the store gets the present moment in place of the last chosen day.
  useEffect(() => () => void dispatch(setAgendaSelectedDay(new Date().toISOString())), [dispatch]);

  // An effect event sees the latest state, although the listener below is added only once.
  const turnToToday = useEffectEvent(() => {
    const now = FilterDatePatient();
    if (now === today) return;
    // This also changes the key of the month, which remounts and opens at the chosen day.
    setToday(now);
    // On 6 March, a screen left on 2 March with that day chosen moves to the 6th. If 19 March was
    // chosen, it stays there.
    if (selectedDay === today) setSelectedDay(now);
    if (storedDay === today) dispatch(setAgendaSelectedDay(now));
  });
  // The app may have been in the background for days.
  useEffect(() => appState.addListener((state) => state === 'active' && turnToToday()), []);

  const chooseDay = (day: string) => {
    setSelectedDay(day);
    dispatch(setAgendaSelectedDay(day));
  };

  return (
    <LoadedList
      load={events}
      items={days[selectedDay]?.items ?? []}
      getKey={({ id }) => String(id)}
      renderItem={(item) => <CalendarEventComponent item={item} />}
      texts={TEXTS}
      contentContainerStyle={styles.clearOfButton}
      header={
        <>
          <AgendaMonthComponent key={today} selectedDay={selectedDay} days={days} onDayPress={chooseDay} />
          <Text role="heading" accessibilityLiveRegion="polite" style={styles.day}>
            {getDayTitle(selectedDay)}
          </Text>
        </>
      }
    />
  );
}

const styles = StyleSheet.create({
  day: { marginVertical: 10, fontSize: 16, fontWeight: 'bold', textAlign: 'center', color: BLACK },
  clearOfButton: { paddingBottom: 90 },
});
