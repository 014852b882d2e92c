import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Touchable } from '../buttons/Touchable';
import { Glyph } from '../icons/Glyph';
import { middle, row, WHITE } from '../styles/shared';
import { getChoices } from './entries';
import { ListOpener } from './ListOpener';
import type { PickerProps } from './PickerProps';

type NewPickerProps = Omit<PickerProps, 'enabled' | 'style' | 'touchableArrow'> & {
  style?: StyleProp<ViewStyle>;
  /** Called in place of opening the list, for a caller with a screen of its own. */
  onPress?: () => void;
};

/** The filter above a list, in large type. */
export function NewPickerComponent(props: NewPickerProps) {
  const { label, returnSelected, mode, width, style, onPress, ...settings } = props;
  const choices = getChoices({ ...settings, tellsAgain: true, onChoose: returnSelected });

  const header = (
    <View style={styles.header}>
      <Text numberOfLines={2} style={styles.text}>
        {choices.text}
      </Text>
      <View style={styles.disc}>
        <Glyph name="filter" size={16} color={WHITE} />
      </View>
    </View>
  );

  if (onPress) {
    return (
      <Touchable label={[label, choices.text]} onPress={() => onPress()} style={[styles.place, style]}>
        {header}
      </Touchable>
    );
  }
  return (
    <ListOpener label={label} choices={choices} mode={mode} width={width} isPadded style={[styles.place, style]}>
      {header}
    </ListOpener>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', top: 0, right: 0, left: 0 },
  header: {
    ...row,
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 10,
    paddingHorizontal: 24,
  },
  text: { flexShrink: 1, fontSize: 22, fontWeight: '700', color: COLORS.PRIMARY_DARKER3_COLOR },
  disc: {
    ...middle,
    width: 48,
    height: 48,
    marginLeft: 10,
    borderRadius: 48,
    backgroundColor: COLORS.PRIMARY_DARKER3_COLOR,
  },
});
