import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { isLongLabelsDestinataires } from '@/core/config/featureSwitchboard';
import { Touchable } from '@/ui/buttons/Touchable';
import { MaterialGlyph, type MaterialGlyphName } from '@/ui/icons/MaterialGlyph';
import { BLACK, fill, middle, row, WHITE } from '@/ui/styles/shared';

interface TagProps {
  libelle: string;
  /** "BLACK" or "GREY". Anything else gives the edition's colour. */
  backgroundColor: string;
  /** Called by the cross, which is missing without it. */
  closeFunction?: () => void;
  prefixIcon?: MaterialGlyphName;
  closeOutside?: boolean;
}

const LOOKS: Partial<Record<string, { background: string; color: string }>> = {
  BLACK: { background: '#00000080', color: WHITE },
  GREY: { background: '#CCC', color: BLACK },
};
const CROSS = 26;

/** A small label for a chosen place, profession or recipient. */
export function Tag({ libelle, backgroundColor, closeFunction, prefixIcon, closeOutside = false }: TagProps) {
  const look = LOOKS[backgroundColor.toUpperCase()];
  const { background, color } = look ?? { background: COLORS.PRIMARY_DARKER_COLOR, color: WHITE };
  const painted = { backgroundColor: background };
  const cross = closeFunction && (
    <Touchable
      label={`Retirer ${libelle}`}
      drawnSize={CROSS}
      onPress={() => closeFunction()}
      style={[styles.cross, closeOutside && painted]}
    >
      <MaterialGlyph name="close" size={15} color={color} />
    </Touchable>
  );

  return (
    <View style={[styles.container, !look && fill]}>
      <View style={[styles.chip, painted, closeOutside ? styles.square : styles.round, !look && fill]}>
        {prefixIcon && <MaterialGlyph name={prefixIcon} size={15} color={color} />}
        <Text numberOfLines={closeOutside ? 1 : 2} style={[styles.text, { color }]}>
          {libelle}
        </Text>
        {!closeOutside && cross}
      </View>
      {closeOutside && cross}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { ...row, alignItems: 'center', gap: 3, maxWidth: '100%' },
  chip: { ...row, flexShrink: 1, alignItems: 'center', gap: 3 },
  round: {
    minHeight: 40,
    maxHeight: 50,
    paddingLeft: 10,
    paddingRight: 2,
    borderRadius: isLongLabelsDestinataires ? 20 : 50,
  },
  square: { minHeight: 30, paddingHorizontal: 8, borderRadius: 6 },
  text: { flexGrow: 1, flexShrink: 1, fontSize: 13 },
  cross: { ...middle, width: CROSS, height: CROSS, borderRadius: CROSS / 2 },
});
