import { StyleSheet, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Touchable } from '../buttons/Touchable';
import { Glyph } from '../icons/Glyph';
import { fill, middle, row, TOUCH_SIZE } from '../styles/shared';
import { DatePickerComponent } from './DatePickerComponent';
import type { DatePickerComponentProps } from './dateProps';

/** A date that may stay empty, with a cross that removes it. */
export function ClearableDatePicker({ onClear, ...picker }: DatePickerComponentProps & { onClear: () => void }) {
  return (
    <View style={styles.line}>
      <View style={fill}>
        <DatePickerComponent {...picker} />
      </View>
      {!!picker.value && (
        <Touchable label={`Effacer : ${picker.title ?? picker.label}`} onPress={onClear} style={styles.cross}>
          <Glyph name="times" size={22} color={COLORS.DANGER_COLOR} />
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { ...row, alignItems: 'flex-end' },
  cross: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE, marginBottom: 10 },
});
