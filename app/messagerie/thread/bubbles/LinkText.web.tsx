import { Text } from 'react-native';

import { appStyles } from '@/ui/styles/appStyles';
import type { LinkTextProps } from './LinkTextProps';

/** A real link of the browser: the keyboard reaches it, and its address is shown before it is opened. */
export function LinkText({ href, onPress, style, children }: LinkTextProps) {
  return (
    <Text style={[appStyles.textLink, style]}>
      <a
        href={href}
        rel="noopener noreferrer"
        style={{ color: 'inherit' }}
        onClick={(event) => {
          event.preventDefault();
          onPress(href);
        }}
      >
        {children}
      </a>
    </Text>
  );
}
