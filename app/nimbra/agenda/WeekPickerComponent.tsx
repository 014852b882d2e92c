/*
 * Shows a tick row for each day of the week and reports each press as a new text of chosen days.
 */
import { StyleSheet, View } from 'react-native';

import { CheckRow } from '@/ui/checkbox/CheckRow';
import { row } from '@/ui/styles/shared';
import { weekPicker } from '../patient/constants';
import { getRuleDays, toggleDay } from './recurrence.rules';

/** Chooses days of the week. `data` is the `DayWeekDays` of a rule. */
export function WeekPickerComponent({ data, sendFunction }: { data: string; sendFunction: (days: string) => void }) {
  // No choice is kept here. The ticks are read from data, so a press becomes visible only when the
  // parent passes the new text back.
  return (
    <View style={styles.week}>
      {weekPicker.map(({ Label, Value }) => (
        <CheckRow
          key={Value}
          label={Label}
          isOn={getRuleDays(data).includes(Value)}
          onPress={() => sendFunction(toggleDay(data, Value))}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ week: { ...row, flexWrap: 'wrap' } });
