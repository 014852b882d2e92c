import { useRef, useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';

import { useCommonDispatch } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { AnchoredMenu } from '@/ui/menu/AnchoredMenu';
import { measurePlace } from '@/ui/menu/measurePlace';
import type { Place } from '@/ui/menu/MenuEntry';
import { frameAddress } from '@/platform/http';
import { card, shadow, TEXT_GREY } from '@/ui/styles/shared';
import { getLienLabel } from './portail.rules';
import { openLienWidget } from './portailActions';
import type { Widget } from './portailSlice';
import { replaceInteUrl } from './replaceInteUrl';

/** The tile of one web application of the region. With several links it opens a menu. */
export function WidgetPortail({ widget }: { widget: Widget }) {
  const dispatch = useCommonDispatch();
  const tile = useRef<View>(null);
  const [anchor, setAnchor] = useState<Place | null>(null);
  const name = widget.nom || widget.libelle || '';
  const liens = widget.liens ?? [];
  const hasMenu = liens.length > 1;
  const entries = liens.map((lien) => ({ label: getLienLabel(lien), onPress: () => dispatch(openLienWidget(lien)) }));

  const open = () => {
    if (hasMenu) measurePlace(tile.current, setAnchor);
    else dispatch(openLienWidget(liens[0]));
  };

  return (
    <View ref={tile} collapsable={false} style={styles.place}>
      <Touchable label={name} aria-expanded={hasMenu ? anchor !== null : undefined} onPress={open} style={styles.tile}>
        {hasMenu && (
          <View style={styles.dots}>
            <Glyph name="ellipsis-v" size={14} color={TEXT_GREY} />
          </View>
        )}
        {widget.logoUrl ? (
          <Image
            source={{ uri: frameAddress(replaceInteUrl(widget.logoUrl)) }}
            resizeMode="contain"
            style={styles.logo}
          />
        ) : (
          <View style={styles.logo} />
        )}
        <Text style={styles.name}>{name}</Text>
      </Touchable>
      {anchor && <AnchoredMenu label={name} entries={entries} anchor={anchor} onClose={() => setAnchor(null)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { width: '33.33%', padding: 5 },
  tile: {
    ...card,
    ...shadow(0.2, 4, 0, 1, 3),
    flexGrow: 1,
    alignItems: 'center',
    gap: 8,
    minHeight: 116,
    paddingTop: 14,
    paddingBottom: 8,
    paddingHorizontal: 3,
  },
  dots: { position: 'absolute', top: 8, right: 8 },
  logo: { width: 54, height: 54 },
  name: { maxWidth: '100%', fontSize: 13, fontWeight: 'bold', textAlign: 'center' },
});
