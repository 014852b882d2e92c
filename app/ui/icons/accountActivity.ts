import type { Dayjs } from 'dayjs';

import { isDissociateUserStatus } from '@/core/config/featureSwitchboard';
import { formatDate } from '@/core/dates';
import { useCommonSelector } from '@/core/store/hooks';
import type { GlyphName } from './Glyph';

/** The part of a coordination platform's user that tells whether his account is in use. */
export interface AccountUser {
  IsPersonneMorale?: boolean | null;
  Enabled?: boolean | null;
  LastConnection?: string | null;
  LastConnectionDate?: string | null;
}

export interface AccountActivity {
  iconName: GlyphName;
  isRecent: boolean;
  label: string;
}

const RECENT_DAYS = 30;

/** With `hasStates`, closed, dormant and never used accounts have icons of their own. */
export function getAccountActivity(
  user: AccountUser | null | undefined,
  hasStates: boolean,
  now: Dayjs = formatDate(),
): AccountActivity {
  const last = user?.LastConnection || user?.LastConnectionDate;
  const isRecent = Boolean(last) && formatDate(last).isAfter(now.subtract(RECENT_DAYS, 'day'));
  const activity = (iconName: GlyphName, label: string) => ({ iconName, isRecent, label });

  if (user?.IsPersonneMorale) return activity('users', 'Structure');
  if (hasStates && (!user || user.Enabled === false)) return activity('user-slash', 'Compte désactivé');
  if (isRecent) return activity('user-check', 'Compte actif');
  if (!last) return activity('user-times', 'Aucune connexion');
  return activity(hasStates ? 'user-clock' : 'user-times', 'Compte inactif');
}

export const useAccountActivity = (user: AccountUser | null | undefined): AccountActivity =>
  getAccountActivity(user, useCommonSelector(isDissociateUserStatus));
