import { Animated, StyleSheet, Text } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Touchable } from '../buttons/Touchable';
import { Glyph, type GlyphName } from '../icons/Glyph';
import { commonStyles } from '../styles/commonStyles';
import { TOUCH_SIZE } from '../styles/shared';

export interface FabEntry {
  /** Unique within its dial. */
  text: string;
  iconName?: GlyphName;
  onPressFunction: () => void;
}

interface DialEntryProps {
  entry: FabEntry;
  opacity: Animated.Value;
  disabled: boolean;
  isDense: boolean;
  onPress: () => void;
}

export function DialEntry({ entry, opacity, disabled, isDense, onPress }: DialEntryProps) {
  return (
    <Animated.View style={[styles.place, isDense && styles.dense, { opacity }]}>
      <Touchable
        label={entry.text}
        activeOpacity={0.6}
        disabled={disabled}
        onPress={onPress}
        style={[commonStyles.btnAnime, styles.entry]}
      >
        <Text numberOfLines={2} adjustsFontSizeToFit style={[commonStyles.btnAnimeContentText, styles.text]}>
          {entry.text}
        </Text>
        {entry.iconName && <Glyph name={entry.iconName} solid size={22} color={COLORS.PRIMARY_COLOR} />}
      </Touchable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  place: { width: 270, height: 50 },
  dense: { width: 300, height: TOUCH_SIZE },
  entry: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 15 },
  text: { marginRight: 10 },
});
