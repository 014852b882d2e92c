import { type GlyphName, isGlyphName } from '@/ui/icons/Glyph';
import { MedicalThemesService } from '../services/MedicalThemesService';

/** The drawing of a theme or a category, whose icon the phone's font may lack. */
export function getGlyph(icon: string | null | undefined, otherwise: GlyphName = 'tag'): GlyphName {
  const name = new MedicalThemesService().getIconName(icon);
  return isGlyphName(name) ? name : otherwise;
}
