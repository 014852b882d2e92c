import { StyleSheet, TextInput, View } from 'react-native';

import { Touchable } from '@/ui/buttons/Touchable';
import { fieldBox } from '@/ui/fields/fieldBox';
import { Glyph } from '@/ui/icons/Glyph';
import { fill, middle, row, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';

const GREY = '#7b7b7b';

interface SearchBarProps {
  text: string;
  onChange: (text: string) => void;
  /** Whether the text is long enough to search. If not, the keyboard stays open. */
  isSubmittable: boolean;
  onSubmit: () => void;
  onCancel: () => void;
}

/** Covers the header of the inbox during a search. */
export function SearchBar({ text, isSubmittable, onChange, onSubmit, onCancel }: SearchBarProps) {
  return (
    <View {...fieldBox} accessibilityRole="search" style={styles.bar}>
      <Touchable label="Quitter la recherche" onPress={onCancel} style={styles.button}>
        <Glyph name="arrow-left" size={18} color={GREY} />
      </Touchable>
      <TextInput
        autoFocus
        value={text}
        placeholder="Rechercher..."
        placeholderTextColor={GREY}
        accessibilityLabel="Rechercher"
        returnKeyType="search"
        blurOnSubmit={isSubmittable}
        autoCorrect={false}
        onChangeText={onChange}
        onSubmitEditing={onSubmit}
        style={styles.input}
      />
      {text !== '' && (
        <Touchable label="Effacer" onPress={onCancel} style={styles.button}>
          <Glyph name="times" size={18} color={GREY} />
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...fill, ...row, height: TOUCH_SIZE, borderRadius: 8, backgroundColor: WHITE },
  button: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
  input: { ...fill, minWidth: 0, height: TOUCH_SIZE, fontSize: 17, color: '#222' },
});
