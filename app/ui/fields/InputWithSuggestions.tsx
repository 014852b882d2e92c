import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { Id } from '@/core/ids';
import { InputComponent } from './InputComponent';
import type { FieldKind } from './keyboards';
import { Glyph } from '../icons/Glyph';
import { getChoices } from '../pickers/entries';
import { ListOpener } from '../pickers/ListOpener';
import { fill, middle, row, TEXT_GREY, TOUCH_SIZE } from '../styles/shared';

interface Suggestion {
  value: Id;
  label: string;
}

interface InputWithSuggestionsProps {
  title: string;
  kind?: FieldKind;
  displayValue?: string;
  /** Called with the text after each edit, and with the label of a chosen suggestion. */
  returnSelected?: (text: string) => void;
  listItem: readonly Suggestion[];
  placeholder?: string;
  canSelectPlaceholder?: boolean;
  width?: number | `${number}%`;
  style?: StyleProp<ViewStyle>;
  color?: ColorValue;
}

/** A text field with a list of suggestions beside it. */
export function InputWithSuggestions(props: InputWithSuggestionsProps) {
  const { title, kind, displayValue, returnSelected, listItem, placeholder, canSelectPlaceholder, width, color } =
    props;
  const choices = getChoices({
    listItem,
    placeholder,
    canSelectPlaceholder,
    selectedValue: listItem.find((suggestion) => suggestion.label === displayValue)?.value,
    onChoose: (value) => returnSelected?.(listItem.find((suggestion) => suggestion.value === value)?.label ?? ''),
  });

  return (
    <View style={[styles.line, props.style]}>
      <View style={styles.field}>
        <InputComponent title={title} kind={kind} value={displayValue} titleColor={color} onChange={returnSelected} />
      </View>
      <ListOpener
        label={`${title} : suggestions`}
        choices={choices}
        mode="dropdown"
        width={width}
        isPadded
        style={styles.opener}
      >
        <View style={styles.caret}>
          <Glyph name="caret-down" size={25} color={TEXT_GREY} />
        </View>
      </ListOpener>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { ...row, alignItems: 'flex-end' },
  field: { ...fill, maxWidth: '97%' },
  opener: { marginLeft: -10, marginBottom: 10 },
  caret: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
});
