import { useEffect, useRef } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';

import { Touchable } from '@/ui/buttons/Touchable';
import { MaterialGlyph } from '@/ui/icons/MaterialGlyph';
import { BLACK, BORDER_GREY, fill, middle, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';

interface SuggestionFieldProps {
  /** Also stands in the field while it is empty. */
  label: string;
  value: string;
  onChange: (text: string) => void;
  onSubmit?: () => void;
  /** The focus has gone elsewhere. */
  onLeave: () => void;
}

/** Lets the press that took the focus arrive first: "Rechercher" still reads the text. */
const LEAVE_DELAY = 200;
const CROSS = 26;

/** A criterion of the search while it is being typed. */
export function SuggestionField({ label, value, onChange, onSubmit, onLeave }: SuggestionFieldProps) {
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(leaving.current), []);

  return (
    <View style={styles.field}>
      <TextInput
        accessibilityLabel={label}
        placeholder={label}
        placeholderTextColor={TEXT_GREY}
        returnKeyType="search"
        autoCorrect={false}
        value={value}
        onChangeText={onChange}
        onSubmitEditing={onSubmit}
        onFocus={() => clearTimeout(leaving.current)}
        onBlur={() => {
          leaving.current = setTimeout(onLeave, LEAVE_DELAY);
        }}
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
