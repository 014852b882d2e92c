import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';

import { useDelayed } from '@/core/useDelayed';
import { IconButton } from '@/ui/buttons/IconButton';
import { fieldBox } from '@/ui/fields/fieldBox';
import { KEYBOARDS } from '@/ui/fields/keyboards';
import { Glyph } from '@/ui/icons/Glyph';
import { BLACK, BORDER_GREY, fill, row, TEXT_GREY, TOUCH_SIZE } from '@/ui/styles/shared';

const DELAY = 500;

interface PatientSearchBarProps {
  autoFocus: boolean;
  onSearch: (name: string) => void;
}

/** Searches once the typing pauses. The text stays in this component, so that a letter doesn't render the list. */
export function PatientSearchBar({ autoFocus, onSearch }: PatientSearchBarProps) {
  const [value, setValue] = useState('');
  const { delay } = useDelayed(DELAY);

  const searchPatient = (name: string) => {
    setValue(name);
    delay(() => onSearch(name));
  };

  return (
    <View {...fieldBox} accessibilityRole="search" style={styles.bar}>
      <Glyph name="search" size={18} color={TEXT_GREY} />
      <TextInput
        autoFocus={autoFocus}
        accessibilityLabel="Nom de famille"
        placeholder="Nom de famille"
        placeholderTextColor={TEXT_GREY}
        returnKeyType="search"
        {...KEYBOARDS.name}
        value={value}
        onChangeText={searchPatient}
        style={styles.input}
      />
      <IconButton label="Effacer" name="times" color={TEXT_GREY} onPress={() => searchPatient('')} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...row, alignItems: 'center', paddingLeft: 15, borderBottomWidth: 1, borderBottomColor: BORDER_GREY },
  input: { ...fill, minWidth: 0, height: TOUCH_SIZE, marginLeft: 8, paddingHorizontal: 5, fontSize: 17, color: BLACK },
});
