import { Text } from 'react-native';

import { appStyles } from '@/ui/styles/appStyles';
import type { LinkTextProps } from './LinkTextProps';

export function LinkText({ href, onPress, style, children }: LinkTextProps) {
  return (
    <Text accessibilityRole="link" onPress={() => onPress(href)} style={[appStyles.textLink, style]}>
      {children}
    </Text>
  );
}
