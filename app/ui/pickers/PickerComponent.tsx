import { StyleSheet, Text, View } from 'react-native';

import { Glyph } from '../icons/Glyph';
import { BLACK, fill, middle, row, TEXT_GREY, TOUCH_SIZE } from '../styles/shared';
import { getChoices } from './entries';
import { ListOpener } from './ListOpener';
import type { PickerProps } from './PickerProps';

/** A single choice in a form. */
export function PickerComponent(props: PickerProps) {
  const { label, returnSelected, width, enabled = true, touchableArrow = false, styleText, ...settings } = props;
  const choices = getChoices({ ...settings, onChoose: returnSelected });
  const isPlaceholder = choices.options[choices.index].value === '';

  return (
    <ListOpener
      label={label}
      choices={choices}
      isDisabled={!enabled}
      style={[styles.place, { width }, !enabled && styles.disabled]}
    >
      <View style={styles.line}>
        <Text numberOfLines={1} style={[styles.text, styleText, isPlaceholder && styles.placeholder]}>
          {choices.text}
        </Text>
        <View onStartShouldSetResponder={() => !touchableArrow} style={styles.caret}>
          <Glyph name="caret-down" size={15} color={styleText?.color ?? 'grey'} />
        </View>
      </View>
    </ListOpener>
  );
}

const styles = StyleSheet.create({
  place: { marginVertical: 3, marginHorizontal: 10 },
  disabled: { opacity: 0.5 },
  line: { ...row, alignItems: 'center', minHeight: TOUCH_SIZE },
  text: { ...fill, fontSize: 16, color: BLACK },
  placeholder: { color: TEXT_GREY },
  caret: { ...middle, width: 20, height: 20 },
});
