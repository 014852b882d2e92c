import { useRef, useState } from 'react';
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Touchable } from '../buttons/Touchable';
import { Glyph } from '../icons/Glyph';
import { BLACK, middle, TOUCH_SIZE } from '../styles/shared';
import { AnchoredMenu } from './AnchoredMenu';
import { measurePlace } from './measurePlace';
import type { MenuEntry, Place } from './MenuEntry';

interface MenuButtonProps {
  /** Says what the entries act on, such as "Actions de la conversation". */
  label: string;
  /** What the menu belongs to, where several have the same label. */
  accessibilityHint?: string;
  /** Without entries the button is shown but can't be pressed. */
  entries: readonly MenuEntry[];
  color?: ColorValue;
  style?: StyleProp<ViewStyle>;
}

/** A button with three dots, and the menu that it opens. */
export function MenuButton({ label, accessibilityHint, entries, color = BLACK, style }: MenuButtonProps) {
  const button = useRef<View>(null);
  const [anchor, setAnchor] = useState<Place | null>(null);
  const open = () => measurePlace(button.current, setAnchor);

  return (
    <View ref={button} collapsable={false} style={style}>
      <Touchable
        label={label}
        accessibilityHint={accessibilityHint}
        disabled={entries.length === 0}
        aria-expanded={anchor !== null}
        onPress={open}
        style={styles.button}
      >
        <Glyph name="ellipsis-v" size={20} color={color} />
      </Touchable>
      {anchor && entries.length > 0 && (
        <AnchoredMenu label={label} entries={entries} anchor={anchor} onClose={() => setAnchor(null)} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  button: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
});
