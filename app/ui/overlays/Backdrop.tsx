import type { ReactNode } from 'react';
import { type ColorValue, type StyleProp, View, type ViewStyle } from 'react-native';

import { useTouch } from '../buttons/useTouch';
import { whole } from '../styles/shared';

interface BackdropProps {
  color: ColorValue;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/**
 * Takes the touches around a dialog. It isn't a button for screen readers: they close the dialog with Escape or back.
 */
export function Backdrop({ color, onPress, style, children }: BackdropProps) {
  const press = useTouch(onPress, true);
  return (
    <View
      testID="backdrop"
      onStartShouldSetResponder={() => true}
      onResponderRelease={press}
      style={[whole, { backgroundColor: color }, style]}
    >
      {children}
    </View>
  );
}
