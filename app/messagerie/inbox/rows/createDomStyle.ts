import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';

type Style = StyleProp<ViewStyle | TextStyle>;

interface DomStyle {
  className: string;
  style?: object;
}

/** In a browser the style sheets are also a function, which names the classes of a style. */
const resolve = StyleSheet as typeof StyleSheet & ((style: Style) => [className: string, inline?: object | null]);

/** For plain elements of one kind; a style that is used again is named once. */
export function createDomStyle(base: Style): (style: Style) => DomStyle {
  const known = new WeakMap<object, DomStyle>();
  return (style) => {
    const key = Object(style) as object;
    const named = known.get(key);
    if (named) return named;
    const [className, inline] = resolve([base, style]);
    const domStyle = inline ? { className, style: inline } : { className };
    known.set(key, domStyle);
    return domStyle;
  };
}
