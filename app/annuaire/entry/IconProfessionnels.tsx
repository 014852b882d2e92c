import type { ColorValue } from 'react-native';

import { MaterialGlyph } from '@/ui/icons/MaterialGlyph';
import { ACCENT_COLOR } from '@/ui/styles/appStyles';

const ICONS = { iconNoPaper: 'print-disabled' } as const;

export function IconProfessionnels({ name, fill = ACCENT_COLOR }: { name: keyof typeof ICONS; fill?: ColorValue }) {
  return <MaterialGlyph name={ICONS[name]} size={18} color={fill} />;
}
