import { Text } from 'react-native';

import { useTouch } from '@/ui/buttons/useTouch';
import { appStyles } from '@/ui/styles/appStyles';
import type { LinkTextProps } from './LinkTextProps';

export function LinkText({ href, onPress, style, children }: LinkTextProps) {
  const press = useTouch(() => onPress(href));
  return (
    <Text accessibilityRole="link" onPress={press} style={[appStyles.textLink, style]}>
      {children}
    </Text>
  );
}
