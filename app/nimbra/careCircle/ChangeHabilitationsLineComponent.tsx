import { COLORS } from '@/core/config/colors';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { Target } from '@/core/navigation/routes';
import { LineCard } from '@/ui/cards/LineCard';
import { Glyph, type GlyphName } from '@/ui/icons/Glyph';
import { InfoPopUpUserComponent } from '../directory/InfoPopUpUserComponent';
import type { Habilitation } from '../services/HabilitationService.types';
import { getAccessState, LEGAL_PERSON } from './circle.rules';
import { getBadgeColor, getMemberKind } from './memberKind';

interface LineProps {
  line: Habilitation;
  habilitations: Habilitation[];
  isHabModule: boolean;
}

const MODULE_ICONS: Record<number, GlyphName | undefined> = { 1: 'calendar-alt', 2: 'street-view' };

function getEditor(habilitation: Habilitation, habilitations: Habilitation[]): Target {
  if (habilitation.FreeUser) return { name: 'AddManuallyUser', params: { habilitation, habilitations } };
  if (habilitation.FreeOrganization) {
    return { name: 'AddManuallyOrganization', params: { habilitation, mode: 'HABILITATIONS' } };
  }
  return { name: 'PopupEditHabilitation', params: { habilitation, listHab: habilitations } };
}

export function ChangeHabilitationsLineComponent({ line, habilitations, isHabModule }: LineProps) {
  const { icon, isSolid } = getMemberKind(line);
  const name = line.Name ?? '';
  const edit = () => NavigationService.navigate(getEditor(line, habilitations));
  const showDetails = () => NavigationService.navigate({ name: 'StructureHabilitation', params: { line } });

  return (
    <LineCard
      title={name}
      state={`${getAccessState(line)}${line.BrisDeGlace ? ', bris de glace' : ''}`}
      badge={{ icon, isSolid, color: getBadgeColor(line) }}
      end={
        <>
          {line.BrisDeGlace && <Glyph name="user-shield" size={20} color={COLORS.DANGER_COLOR} />}
          {isHabModule && (
            <Glyph name={MODULE_ICONS[line.Domain ?? 0] ?? 'key'} size={25} color={COLORS.PRIMARY_COLOR} />
          )}
        </>
      }
      button={
        isHabModule
          ? undefined
          : { label: `Modifier ${name}`, icon: 'edit', color: COLORS.PRIMARY_COLOR, onPress: edit }
      }
      onPress={line.Type === LEGAL_PERSON ? showDetails : undefined}
    >
      <InfoPopUpUserComponent line={line} seeHabilite={!line.IsExpired} />
    </LineCard>
  );
}
