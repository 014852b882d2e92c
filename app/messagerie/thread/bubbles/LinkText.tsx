import { Text } from 'react-native';

import { appStyles } from '@/ui/styles/appStyles';
import type { LinkTextProps } from './LinkTextProps';

/** A link inside a text. */
export function LinkText({ href, onPress, style, children }: LinkTextProps) {
  return (
    <Text accessibilityRole="link" onPress={() => onPress(href)} style={[appStyles.textLink, style]}>
      {children}
    </Text>
  );
}
