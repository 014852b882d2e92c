import type { ColorValue } from 'react-native';

import { MaterialGlyph, type MaterialGlyphName } from '../icons/MaterialGlyph';

const ICONS = {
  listeSearch: 'search',
  listeFavoris: 'star',
  listeRecents: 'schedule',
  listeActeurs: 'groups',
  listeEquipesRessources: 'location-searching',
  listeAll: 'check-box',
  triDernierDossiersConsultes: 'restore',
  tridernierDossiersConsultes: 'history',
  tridateDerniereActivite: 'event',
  trinomUsuel: 'sort-by-alpha',
  tridistance: 'my-location',
} satisfies Record<string, MaterialGlyphName>;

export type TabIconName = keyof typeof ICONS;

interface IconTabBarProps {
  name: TabIconName;
  fill: ColorValue;
  width?: number;
}

export function IconTabBar({ name, fill, width = 30 }: IconTabBarProps) {
  return <MaterialGlyph name={ICONS[name]} size={width} color={fill} />;
}
