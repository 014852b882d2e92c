import type { ColorValue, StyleProp, TextStyle } from 'react-native';

import { Glyph } from '../../../ui/icons/Glyph';

interface NotificationToggleIconProps {
  isMuted: boolean;
  size?: number;
  color?: ColorValue;
  style?: StyleProp<TextStyle>;
}

export function NotificationToggleIcon(props: NotificationToggleIconProps) {
  const { isMuted, size = 20, color = '#ffffff', style } = props;
  return <Glyph name={isMuted ? 'bell-slash' : 'bell'} solid size={size} color={color} style={style} />;
}
