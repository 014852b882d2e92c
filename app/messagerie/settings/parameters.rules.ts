import type { PreferencesPSKalyra } from '@/api/first/AnnuaireZervClient';
import type { PsPreferencesKalyra } from '@/core/store/userConnectionInfosSlice';

const asFlag = (value: unknown) => (typeof value === 'boolean' ? value : undefined);

/** The directory is written under other names than it is read; what it didn't give isn't sent. */
export function mapperPreferencesPSKalyra(record: Partial<PsPreferencesKalyra>): PreferencesPSKalyra {
  const charte = asFlag(record.CharteValidee);
  return {
    dematerialisation: asFlag(record.DematerialisationActivated),
    notifsMail: asFlag(record.MailNotificationActivated),
    kalyra: asFlag(record.KalyraActivated),
    charteValidee: charte === undefined ? undefined : { Value: charte },
  };
}
