import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { middle, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '../styles/shared';
import { Choice } from '../checkbox/Choice';

export type ChoiceValue = string | number | boolean | null;

export interface ChoiceEntry<Value extends ChoiceValue> {
  value: Value;
  /** The button's text; by default the value itself. */
  label?: string;
  /** The button's colour while it is chosen. */
  color?: string;
}

type SmallPickerProps<Value extends ChoiceValue, Entry extends ChoiceEntry<Value>> = {
  list: readonly Entry[];
  selectedValue?: Value;
  onChangeValue: (entry: Entry) => void;
  style?: StyleProp<ViewStyle>;
  disabled?: boolean;
} & ({ title: string; label?: undefined } | { title?: undefined; label: string });

const SPACE = 3;

/** A few fixed choices as buttons side by side. */
export function SmallPickerComponent<Value extends ChoiceValue, Entry extends ChoiceEntry<Value>>(
  props: SmallPickerProps<Value, Entry>,
) {
  const { list, selectedValue, onChangeValue, style, disabled = false, title, label } = props;

  return (
    <View role="radiogroup" accessibilityLabel={title ?? label} style={[styles.line, style]}>
      {title ? <Text style={styles.title}>{title}</Text> : null}
      <View style={styles.group}>
        {list.map((entry) => {
          const isChosen = entry.value === selectedValue;
          const text = entry.label ?? String(entry.value);
          return (
            <Choice
              key={String(entry.value)}
              role="radio"
              label={text}
              accessibilityHint={title ?? label}
              isOn={isChosen}
              disabled={disabled}
              onPress={() => onChangeValue(entry)}
              style={styles.touch}
            >
              <View style={[styles.button, isChosen && { backgroundColor: entry.color || COLORS.PRIMARY_COLOR }]}>
                <Text style={{ color: isChosen ? WHITE : TEXT_GREY }}>{text}</Text>
              </View>
            </Choice>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // On a narrow screen the buttons wrap below the title.
  line: { ...row, flexWrap: 'wrap', gap: 4, alignItems: 'center', marginHorizontal: 10 },
  title: { flexGrow: 1, fontSize: 14 },
  group: { ...row, flexShrink: 1, flexWrap: 'wrap', borderWidth: 1, borderColor: 'grey', borderRadius: 20 },
  touch: { padding: SPACE },
  button: {
    ...middle,
    minHeight: TOUCH_SIZE - 2 * SPACE,
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderRadius: 20,
  },
});
