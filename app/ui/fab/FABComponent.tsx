import { useEffect, useRef, useState } from 'react';
import {
  ActivityIndicator,
  Animated,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { Touchable } from '../buttons/Touchable';
import { blockAround } from '../frame/blockAround';
import { Glyph, type GlyphName } from '../icons/Glyph';
import { Backdrop } from '../overlays/Backdrop';
import { useBackCloses } from '../overlays/useBackCloses';
import { commonStyles } from '../styles/commonStyles';
import { WHITE, whole } from '../styles/shared';
import { activeFab, resetFab } from './animations';
import { DialEntry, type FabEntry } from './DialEntry';

interface FABComponentProps {
  /** Says what the button does, for screen readers; by default it creates something. */
  label?: string;
  /** The glyph of the button while its menu is closed. */
  iconName?: GlyphName;
  /** Entries of the menu that the button opens, the first one lowest. Without entries a press calls `onPressFAB`. */
  buttons?: readonly FabEntry[];
  onPressFAB?: () => void;
  loading?: boolean;
  style?: StyleProp<ViewStyle>;
  /** The distance from the bottom edge to the lowest entry. */
  buttonGap?: number;
}

/** The round button at the bottom right, for one action or for a menu of several. */
export function FABComponent(props: FABComponentProps) {
  const { iconName = 'plus', buttons = [], onPressFAB, loading = false, style } = props;
  // With less room between them, seven entries fit on a small phone.
  const isDense = buttons.length > 5;
  const { buttonGap = isDense ? 86 : 100 } = props;
  const [progress] = useState(() => new Animated.Value(0));
  const [isActive, setIsActive] = useState(false);
  const isOpen = isActive && buttons.length > 0;
  const layer = useRef<View>(null);

  useEffect(() => (isOpen ? blockAround(layer.current) : undefined), [isOpen]);

  const toggle = () => {
    if (loading) return;
    if (buttons.length === 0) {
      onPressFAB?.();
      return;
    }
    if (isOpen) resetFab(progress);
    else activeFab(progress);
    setIsActive(!isOpen);
  };
  useBackCloses(isOpen, toggle);

  const rotate = progress.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '90deg'] });
  const dim = progress.interpolate({ inputRange: [0, 1], outputRange: [0, 0.5] });

  return (
    <View ref={layer} accessibilityViewIsModal={isOpen} style={styles.layer}>
      {isOpen && (
        <Animated.View style={[commonStyles.overlay, styles.overlay, { opacity: dim }]}>
          <Backdrop color="transparent" onPress={toggle} />
        </Animated.View>
      )}
      <Animated.View
        style={[commonStyles.viewBtnAnimePlus, styles.button, style, isOpen && { transform: [{ rotate }] }]}
      >
        <Touchable
          label={props.label ?? 'Nouveau'}
          aria-expanded={buttons.length > 0 ? isOpen : undefined}
          aria-busy={loading}
          activeOpacity={0.6}
          onPress={toggle}
          style={commonStyles.btnAnimePlus}
        >
          {loading ? (
            <ActivityIndicator color={WHITE} />
          ) : (
            <Glyph name={isOpen ? 'times' : iconName} solid size={25} color={WHITE} />
          )}
        </Touchable>
      </Animated.View>
      {isOpen && (
        <View style={[styles.dial, { bottom: buttonGap }]}>
          {/* On a small phone a long menu must scroll. */}
          <ScrollView
            persistentScrollbar
            style={styles.scroll}
            contentContainerStyle={[styles.entries, isDense && styles.dense]}
          >
            {buttons.map((entry) => (
              <DialEntry
                key={entry.text}
                entry={entry}
                opacity={progress}
                disabled={loading}
                isDense={isDense}
                onPress={() => {
                  toggle();
                  entry.onPressFunction();
                }}
              />
            ))}
          </ScrollView>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...whole, zIndex: 2, pointerEvents: 'box-none' },
  overlay: { zIndex: 2 },
  dial: { position: 'absolute', top: 0, right: 10, zIndex: 4, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  scroll: { flexGrow: 0 },
  entries: { flexDirection: 'column-reverse', gap: 10 },
  dense: { gap: 4 },
  button: { bottom: 20 },
});
