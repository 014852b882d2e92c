import { type GlyphName, isGlyphName } from '@/ui/icons/Glyph';
import { MedicalThemesService } from '../services/MedicalThemesService';

/** The icon of a theme or a category, or `otherwise` if the phone's icon font doesn't have it. */
export function getGlyph(icon: string | null | undefined, otherwise: GlyphName = 'tag'): GlyphName {
  const name = new MedicalThemesService().getIconName(icon);
  return isGlyphName(name) ? name : otherwise;
}
