import { StyleSheet, Text, View } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Choice } from '@/ui/checkbox/Choice';
import { Glyph } from '@/ui/icons/Glyph';
import { BLACK, fill, middle, row, TEXT_GREY, TOUCH_SIZE } from '@/ui/styles/shared';
import { statusLevel } from '../patient/constants';
import { toggleShownStatus } from './tasksSlice';

export const useShownStatuses = () => useCommonSelector(({ tasks }) => tasks.shownStatuses);

/** Chooses the statuses of the tasks to list. */
export function StatusChips() {
  const dispatch = useCommonDispatch();
  const shown = useShownStatuses();

  return (
    <View style={styles.chips}>
      {statusLevel.map(({ value, label, color, icon }) => {
        const isOn = shown.includes(value);
        const ink = isOn ? BLACK : TEXT_GREY;
        return (
          <Choice
            key={value}
            role="checkbox"
            label={label}
            isOn={isOn}
            onPress={() => dispatch(toggleShownStatus(value))}
            style={[styles.chip, { backgroundColor: isOn ? color : `${color}33` }]}
          >
            <Glyph name={icon} solid size={13} color={ink} />
            <Text style={[styles.text, { color: ink }]}>{label}</Text>
          </Choice>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { ...row, gap: 6, padding: 8 },
  chip: { ...fill, ...middle, gap: 2, minHeight: TOUCH_SIZE, borderRadius: 10 },
  text: { fontSize: 12 },
});
