import { StyleSheet, Text, View } from 'react-native';

import { _isSearchPatientFromPortail } from '@/core/config/featureSwitchboard';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { appStyles } from '@/ui/styles/appStyles';
import { TEXT_GREY, WHITE } from '@/ui/styles/shared';

const LABEL = 'Rechercher un patient';

/** Looks like a search field. A press leads from the portal to the followed patients. */
export function RecherchePatientBox() {
  if (!useCommonSelector(_isSearchPatientFromPortail)) return null;
  return (
    <Touchable
      label={LABEL}
      onPress={() => NavigationService.navigate('FileActive')}
      style={appStyles.fakeSearchContainer}
    >
      <View style={[appStyles.fakeSearch, styles.zone]}>
        <Glyph name="search" size={18} color={TEXT_GREY} />
        <Text style={styles.text}>{LABEL}</Text>
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  zone: { gap: 12, paddingHorizontal: 12, borderRadius: 6, backgroundColor: WHITE },
  text: { fontSize: 16, color: TEXT_GREY },
});
