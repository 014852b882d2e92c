import { storage } from '@/platform/storage';
import { listCall } from './coordinationClient';

export interface Translation {
  /** The label's key, in upper case. */
  Name: string;
  Value: string;
}

/** The platform's labels. The device stores them without encryption, because they aren't secret. */
export class i18nService {
  GetTranslation = (lang = 'fr-FR') =>
    listCall<Translation>('GET', 'internationalization_getTranslationForLang', {
      lang,
      lastUpdateDateFront: '',
    });

  async traduceInfo(key: string): Promise<string | undefined> {
    const culture = await storage.getItem('culture');
    const translations = culture ? (JSON.parse(culture) as Translation[]) : [];
    return translations.find(({ Name }) => Name === key.toUpperCase())?.Value;
  }
}
