import { useEffect, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { useCommonSelector } from '@/core/store/hooks';
import { Touchable, type TouchableProps } from '../buttons/Touchable';
import { useNativeDriver } from '../fab/nativeDriver';
import { TOUCH_SIZE, WHITE } from '../styles/shared';

interface DefaultValidateButtonProps extends Omit<TouchableProps, 'children' | 'onPress' | 'style'> {
  onPressFn: () => void;
  disabled: boolean;
  /** Lets the button be pressed while the app is busy. */
  ignoreFetch?: boolean;
  /** Read out by screen readers in place of the visible text. */
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  styleTouchableOpacity?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/**
 * The button that validates a form. It is faded and can't be pressed while the form is incomplete or the app is busy.
 */
export function DefaultValidateButton(props: DefaultValidateButtonProps) {
  const { label, onPressFn, disabled, ignoreFetch = false, accessibilityLabel = label } = props;
  const { style, styleTouchableOpacity, textStyle, ...handed } = props;
  const isFetching = useCommonSelector((state) => state.globalStatus.isFetching);
  const isUsable = !disabled && (!isFetching || ignoreFetch);
  const target = isUsable ? 1 : 0.5;
  const [opacity] = useState(() => new Animated.Value(target));

  useEffect(() => {
    Animated.timing(opacity, { toValue: target, duration: 250, useNativeDriver }).start();
  }, [opacity, target]);

  return (
    <Animated.View style={[{ opacity }, style]}>
      <Touchable
        activeOpacity={0.8}
        {...handed}
        label={accessibilityLabel}
        disabled={!isUsable}
        onPress={() => onPressFn()}
        style={[styles.button, styleTouchableOpacity]}
      >
        <Text style={[styles.label, textStyle]}>{label}</Text>
      </Touchable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  button: {
    minWidth: 120,
    minHeight: TOUCH_SIZE,
    padding: 15,
    borderRadius: 50,
    backgroundColor: COLORS.PRIMARY_DARKER_COLOR,
  },
  label: { fontSize: 16, fontWeight: '600', textAlign: 'center', color: WHITE },
});
