/*
 * Draws the round picture of a professional: his initials on a coloured disc, or an info glyph on
 * white when `withInitial` is false.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { Glyph } from '@/ui/icons/Glyph';
import { middle, WHITE } from '@/ui/styles/shared';
import { getInitialesFromPs, type PsInitiales } from './initiales.rules';

interface PsVignette extends PsInitiales {
  specialite?: string | { couleur?: string | null } | null;
  couleur?: string | null;
}

interface VignettePsConversationProps {
  ps: PsVignette;
  style?: StyleProp<ViewStyle>;
  size?: number;
  withInitial?: boolean;
  /** Shown beside the disc: the sign of presence. */
  children?: ReactNode;
}

const COULEUR = '#de6b4b';
/**
 * Up to five initials may come in, and three are drawn. The cut is made on code points, so a
 * letter made of two UTF-16 units isn't split.
 */
const SHOWN = 3;

/**
 * An object in `specialite` hides the person's own `couleur`: if the object has no colour, the
 * result is `COULEUR`. A text or a missing `specialite` leaves the choice to `couleur`.
 */
const getCouleur = ({ specialite, couleur }: PsVignette): string =>
  (specialite && typeof specialite === 'object' ? specialite.couleur : couleur) || COULEUR;

/** A professional's initials on a disc of his colour. */
export function VignettePsConversation(props: VignettePsConversationProps) {
  const { ps, style, size = 30, withInitial = false, children } = props;
  // With no name the view isn't offered to screen readers, as it would have nothing to say.
  const name = ps.libelle || ps.Libelle || '';
  const backgroundColor = withInitial ? getCouleur(ps) : WHITE;

  return (
    <View role="img" accessible={name !== ''} accessibilityLabel={name} style={style}>
      <View style={[styles.disc, { width: size, borderRadius: size / 2, backgroundColor }]}>
        {withInitial ? (
          <Text aria-hidden style={styles.initiales}>
            {Array.from(ps.initiales || getInitialesFromPs(ps))
              .slice(0, SHOWN)
              .join('')}
          </Text>
        ) : (
          <Glyph name="info" size={22} color="#ababab" />
        )}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  disc: { ...middle, aspectRatio: 1 },
  initiales: { fontSize: 11, lineHeight: 26, textAlign: 'center', color: WHITE },
});
