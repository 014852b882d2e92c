import type { StyleProp, TextStyle } from 'react-native';

export interface LinkTextProps {
  href: string;
  onPress: (href: string) => void;
  style?: StyleProp<TextStyle>;
  children: string;
}
