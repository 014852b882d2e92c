import { StyleSheet, TextInput, View } from 'react-native';

import { Touchable } from '@/ui/buttons/Touchable';
import { fieldBox } from '@/ui/fields/fieldBox';
import { KEYBOARDS } from '@/ui/fields/keyboards';
import { MaterialGlyph } from '@/ui/icons/MaterialGlyph';
import { BLACK, BORDER_GREY, fill, middle, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';

interface SuggestionFieldProps {
  /** The name of the field, also shown while it is empty. */
  label: string;
  value: string;
  onChange: (text: string) => void;
  onSubmit?: () => void;
  onFocus: () => void;
  onBlur: () => void;
  /** Moves the focus to the suggestions. */
  onDown: () => void;
}

const CROSS = 26;

/** A text field for a search criterion that has suggestions. */
export function SuggestionField(props: SuggestionFieldProps) {
  const { label, value, onChange, onSubmit, onFocus, onBlur, onDown } = props;
  return (
    <View {...fieldBox} onFocus={onFocus} onBlur={onBlur} style={styles.field}>
      <TextInput
        accessibilityLabel={label}
        placeholder={label}
        placeholderTextColor={TEXT_GREY}
        returnKeyType="search"
        {...KEYBOARDS.name}
        value={value}
        onChangeText={onChange}
        onSubmitEditing={onSubmit}
        // Browsers don't move the focus with the arrow keys, as phones do.
        onKeyPress={({ nativeEvent }) => nativeEvent.key === 'ArrowDown' && onDown()}
        style={[styles.input, !value && styles.empty]}
      />
      {value !== '' && (
        <Touchable label={`Effacer : ${label}`} drawnSize={CROSS} onPress={() => onChange('')} style={styles.cross}>
          <MaterialGlyph name="close" size={16} color={TEXT_GREY} />
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  field: {
    ...fill,
    ...row,
    alignItems: 'center',
    borderWidth: 1,
    borderColor: BORDER_GREY,
    borderRadius: 4,
    backgroundColor: WHITE,
  },
  input: { ...fill, minWidth: 0, minHeight: TOUCH_SIZE, paddingHorizontal: 5, fontSize: 14, color: BLACK },
  empty: { fontSize: 13, fontStyle: 'italic' },
  cross: { ...middle, width: CROSS, height: CROSS },
});
