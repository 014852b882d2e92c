import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { RoundButtonFontAwesome5Component } from '../buttons/RoundButtonFontAwesome5Component';
import { Touchable } from '../buttons/Touchable';
import { Glyph, type GlyphName } from '../icons/Glyph';
import { BLACK, fill, middle, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '../styles/shared';
import { CardItemComponent } from './CardItemComponent';

interface LineCardProps {
  title: string;
  /** The meaning of the badge or of an icon in words, for screen readers. */
  state?: string;
  badge?: { icon?: GlyphName; color: string; isSolid?: boolean };
  /** Under the title, one a line. */
  details?: readonly { text: string; icon?: GlyphName }[];
  /** Shown at the end of the line, outside its touch area. */
  end?: ReactNode;
  button?: { label: string; icon: GlyphName; color: string; onPress: () => void };
  /** Called by a touch on the line, which then unfolds nothing. */
  onPress?: () => void;
  /** The part that a touch on the line unfolds. */
  children?: ReactNode;
}

/** A card with one line, for lists. */
export function LineCard({ title, state, badge, details = [], end, button, onPress, children }: LineCardProps) {
  const [isOpen, setIsOpen] = useState(false);
  const unfolds = !onPress && Boolean(children);

  return (
    <CardItemComponent style={styles.card}>
      <View style={styles.line}>
        <Touchable
          label={[title, ...details.map(({ text }) => text), state]}
          aria-expanded={unfolds ? isOpen : undefined}
          disabled={!onPress && !unfolds}
          onPress={() => (onPress ? onPress() : setIsOpen(!isOpen))}
          style={[styles.line, fill]}
        >
          {badge && (
            <View style={[styles.badge, { backgroundColor: badge.color }]}>
              {badge.icon && <Glyph name={badge.icon} solid={badge.isSolid} size={20} color={WHITE} />}
            </View>
          )}
          <View style={fill}>
            <Text style={styles.title}>{title}</Text>
            {details.map(({ text, icon }) => (
              <Text key={text} style={styles.detail}>
                {icon && <Glyph name={icon} size={14} color={TEXT_GREY} />}
                {icon && ' '}
                {text}
              </Text>
            ))}
          </View>
        </Touchable>
        {end}
        {button && (
          <RoundButtonFontAwesome5Component
            label={button.label}
            name={button.icon}
            size={18}
            color={WHITE}
            backgroundColor={button.color}
            onPress={button.onPress}
            style={styles.button}
          />
        )}
      </View>
      {isOpen && unfolds && <View style={styles.unfolded}>{children}</View>}
    </CardItemComponent>
  );
}

const styles = StyleSheet.create({
  card: { flexGrow: 0, flexBasis: 'auto', margin: 5, padding: 10 },
  line: { ...row, alignItems: 'center', gap: 10, minHeight: TOUCH_SIZE },
  badge: { ...middle, width: 40, height: 40, borderRadius: 20 },
  title: { fontSize: 16, fontWeight: 'bold', color: BLACK },
  button: { alignSelf: 'center' },
  detail: { color: TEXT_GREY },
  unfolded: { gap: 8, paddingTop: 10 },
});
