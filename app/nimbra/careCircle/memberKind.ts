import { COLORS } from '@/core/config/colors';
import { getOrganisationLabel, isDissociateUserStatus } from '@/core/config/featureSwitchboard';
import type { GlyphName } from '@/ui/icons/Glyph';
import type { Habilitation } from '../services/HabilitationService.types';

export interface MemberKind {
  icon?: GlyphName;
  label: string;
  isSolid: boolean;
}

const solid = (icon: GlyphName, label: string): MemberKind => ({ icon, label, isSolid: true });
const outlined = (icon: GlyphName | undefined, label: string): MemberKind => ({ icon, label, isSolid: false });

const ACTIVE = solid('user-check', 'Utilisateur zEzadidir');
const NEVER_SEEN = solid('user-times', 'Non Utilisateur zEzadidir');

function getUserKind({ User }: Habilitation): MemberKind {
  const isRecent = User?.HasBeenConnectedRecently;
  if (!isDissociateUserStatus()) {
    if (typeof isRecent !== 'boolean') return solid('user', 'Utilisateur');
    return isRecent ? ACTIVE : NEVER_SEEN;
  }
  if (!User?.Enabled) return solid('user-slash', 'Compte désactivé');
  if (!User.HasBeenConnectedOnce) return NEVER_SEEN;
  return isRecent ? ACTIVE : solid('user-clock', 'Utilisateur inactif');
}

export function getBadgeColor({ IsHabilite, IsRejected, IsExpired }: Habilitation): string {
  if (IsHabilite && !IsExpired) return '#4dbd74';
  return IsRejected || IsExpired ? COLORS.DANGER_COLOR : 'grey';
}

/** The kind of member that a care-circle entry stands for. */
export function getMemberKind(entry: Habilitation): MemberKind {
  switch (entry.Type ?? 0) {
    case 1:
      return getUserKind(entry);
    case 2:
      return entry.FreeUser?.IsRORNotified
        ? outlined('user-cog', 'Utilisateur externe (notification envoyée au ROR)')
        : outlined('user', 'Utilisateur externe');
    case 3:
      return solid('users', 'Personne morale');
    case 4:
      return outlined('hospital', `${getOrganisationLabel()} externe`);
    case 0:
    case 5:
      return outlined('hospital', getOrganisationLabel());
    default:
      return outlined(undefined, '');
  }
}
