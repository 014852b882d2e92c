import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';

interface DomStyle {
  className: string;
  style?: object;
}

/** In a browser the style sheets are also a function, which names the classes of a style. */
const resolve = StyleSheet as typeof StyleSheet &
  ((style: StyleProp<ViewStyle | TextStyle>) => [className: string, inline?: object | null]);

export function getDomStyle(style: StyleProp<ViewStyle | TextStyle>): DomStyle {
  const [className, inline] = resolve(style);
  return inline ? { className, style: inline } : { className };
}
