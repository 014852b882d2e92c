import type { PreferencesPSKalyra } from '@/api/v1/AnnuaireZervClient';
import type { PsPreferencesKalyra } from '@/core/store/userConnectionInfosSlice';

const asFlag = (value: unknown) => (typeof value === 'boolean' ? value : undefined);

/**
 * Converts the preferences that the directory gave into those that it accepts, which have other names.
 * Missing ones aren't sent.
 */
export function mapperPreferencesPSKalyra(record: Partial<PsPreferencesKalyra>): PreferencesPSKalyra {
  const charte = asFlag(record.CharteValidee);
  return {
    dematerialisation: asFlag(record.DematerialisationActivated),
    notifsMail: asFlag(record.MailNotificationActivated),
    kalyra: asFlag(record.KalyraActivated),
    charteValidee: charte === undefined ? undefined : { Value: charte },
  };
}
