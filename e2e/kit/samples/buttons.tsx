/*
 * Shows four round buttons in different sizes that share one press counter. The counter is printed
 * beside them, so a press that should not count is visible as a wrong total.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import { RoundButtonFontAwesome5Component } from '@/ui/buttons/RoundButtonFontAwesome5Component';
import { COLORS } from '@/core/config/colors';
import type { Samples } from './Samples';

/**
 * `Ouvrir` is small on purpose: 15 plus an offset of 5 makes it 20 wide, which the kit's test
 * measures before clicking outside it. `Éteint` gets the same handler as the others, so only
 * `disabled` keeps it from counting.
 */
function RoundButtons() {
  const [count, setCount] = useState(0);
  const press = () => setCount(count + 1);
  const common = { color: 'white', backgroundColor: COLORS.PRIMARY_DARKER3_COLOR, onPress: press };
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 24 }}>
      <RoundButtonFontAwesome5Component {...common} label="Filtrer" name="filter" size={16} containerSizeOffset={32} />
      <RoundButtonFontAwesome5Component {...common} label="Ajouter" name="plus" size={15} />
      <RoundButtonFontAwesome5Component
        {...common}
        label="Ouvrir"
        name="caret-down"
        size={15}
        containerSizeOffset={5}
      />
      <RoundButtonFontAwesome5Component {...common} label="Éteint" name="trash" size={15} disabled />
      <Text>{`${count} appuis`}</Text>
    </View>
  );
}

export const BUTTONS: Samples = { title: 'Boutons', items: { RoundButtonFontAwesome5Component: RoundButtons } };
