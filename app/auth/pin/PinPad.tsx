import { useEffect, useState } from 'react';
import { Animated, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Touchable } from '@/ui/buttons/Touchable';
import { useNativeDriver } from '@/ui/fab/nativeDriver';
import { announce } from '@/ui/spoken/announce';
import { middle, row, TEXT_GREY } from '@/ui/styles/shared';
import { PIN_LENGTH } from './pinPad.rules';

interface PinPadProps {
  title: string;
  subtitle?: string;
  /** How many digits are typed: the digits themselves are never shown. */
  count: number;
  isWrong: boolean;
  isLocked: boolean;
  /** For a phone held sideways: the keys are smaller and have no background. */
  isFlat: boolean;
  onDigit: (digit: string) => void;
  onDelete: () => void;
}

/** Below this height of the window, smaller keys keep the last row in sight. */
const LOW = 640;

const ROWS = ['123', '456', '789', ' 0<'];
const PLACES = Array.from({ length: PIN_LENGTH }, (_, place) => place);

function useShake(isShaking: boolean) {
  const [shift] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (!isShaking) return undefined;
    const steps = [12, -12, 8, -8, 0].map((toValue) =>
      Animated.timing(shift, { toValue, duration: 60, useNativeDriver }),
    );
    const shake = Animated.sequence(steps);
    shake.start();
    return () => shake.stop();
  }, [isShaking, shift]);
  return shift;
}

export function PinPad({ title, subtitle, count, isWrong, isLocked, isFlat, onDigit, onDelete }: PinPadProps) {
  const shift = useShake(isWrong);
  const isLow = useWindowDimensions().height < LOW;
  useEffect(() => announce(title), [title]);

  const keyStyle = [styles.key, isLow && styles.low];
  const drawKey = (key: string) => {
    if (key === ' ') return <View key={key} style={keyStyle} />;
    const isDigit = key !== '<';
    return (
      <Touchable
        key={key}
        label={isDigit ? key : 'effacer'}
        disabled={isLocked || (!isDigit && count === 0)}
        style={[keyStyle, isFlat ? styles.flat : isDigit && styles.round]}
        onPress={() => (isDigit ? onDigit(key) : onDelete())}
      >
        <Text style={isDigit ? styles.digit : styles.delete}>{isDigit ? key : 'effacer'}</Text>
      </Touchable>
    );
  };

  return (
    <View style={styles.pad}>
      <View accessibilityLiveRegion="polite" style={[styles.texts, isFlat && styles.flatTexts]}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {!!subtitle && <Text style={styles.subtitle}>{subtitle}</Text>}
      </View>
      <Animated.View
        role="img"
        accessible
        accessibilityLabel={`Chiffres saisis : ${count} sur ${PIN_LENGTH}`}
        style={[styles.dots, isFlat && styles.flatDots, { transform: [{ translateX: shift }] }]}
      >
        {PLACES.map((place) => (
          <View key={place} style={[styles.dot, place < count && styles.filled, isWrong && styles.wrong]} />
        ))}
      </Animated.View>
      {ROWS.map((keys) => (
        <View key={keys} style={[styles.row, isFlat && styles.flatRow]}>
          {[...keys].map(drawKey)}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  pad: { alignItems: 'center' },
  texts: { alignItems: 'center', minHeight: 56, paddingHorizontal: 16 },
  flatTexts: { minHeight: 0 },
  title: { fontSize: 20, fontWeight: '600', textAlign: 'center' },
  subtitle: { marginTop: 4, fontSize: 15, textAlign: 'center', color: TEXT_GREY },
  dots: { ...row, gap: 18, marginVertical: 18 },
  flatDots: { marginVertical: 6 },
  dot: { width: 16, height: 16, borderWidth: 2, borderRadius: 8, borderColor: COLORS.PRIMARY_COLOR },
  filled: { backgroundColor: COLORS.PRIMARY_COLOR },
  wrong: { borderColor: COLORS.DANGER_COLOR, backgroundColor: COLORS.DANGER_COLOR },
  row: { ...row, gap: 22, marginBottom: 12 },
  flatRow: { marginBottom: 0 },
  key: { ...middle, width: 68, height: 68 },
  low: { width: 56, height: 56 },
  round: { borderRadius: 34, backgroundColor: `${COLORS.PRIMARY_COLOR}22` },
  flat: { height: 46 },
  digit: { fontSize: 28 },
  delete: { fontSize: 16, color: TEXT_GREY },
});
