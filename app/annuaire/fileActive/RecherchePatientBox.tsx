import { StyleSheet, Text } from 'react-native';

import { _isSearchPatientFromPortail } from '@/core/config/featureSwitchboard';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { BORDER_GREY, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';

const LABEL = 'Rechercher un patient';

/** Looks like a search field, and leads from the portal to the followed patients. */
export function RecherchePatientBox() {
  if (!useCommonSelector(_isSearchPatientFromPortail)) return null;
  return (
    <Touchable label={LABEL} onPress={() => NavigationService.navigate('FileActive')} style={styles.box}>
      <Glyph name="search" size={18} color={TEXT_GREY} />
      <Text style={styles.text}>{LABEL}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  box: {
    ...row,
    alignItems: 'center',
    gap: 12,
    minHeight: TOUCH_SIZE,
    margin: 10,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: BORDER_GREY,
    backgroundColor: WHITE,
  },
  text: { fontSize: 16, color: TEXT_GREY },
});
