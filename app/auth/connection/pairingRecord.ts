import type { InfosPsConnecte } from '@/api/v2/ProfessionnelClient.types';
import { getAppConfig } from '@/core/config/appConfig';
import { isVorne } from '@/core/config/featureSwitchboard';
import { keychain } from '@/platform/keychain';
import { storage } from '@/platform/storage';

const names = getAppConfig().envLocalStorageKey;
const { certificateDataKey, idTechPsKey } = names;

/** Names of the storage entries in which earlier versions kept the pairing. */
const OLD_ENTRIES = [names.oldCertificateDataKey, names.oldIdTechPsKey, names.oldIdTechPsIdentifieKey].filter(
  (name) => name !== undefined,
);

const IDENTITY = 'infoPsConnecte';
const CERTIFICATE_END = `${certificateDataKey}End`;
/** Storage entries with what the app learned about the account and its certificate. */
const CACHES = [IDENTITY, 'userRights', CERTIFICATE_END];

export interface Pairing {
  /** Base64 PKCS#12, sealed with the prefix and the user's code. */
  certificateData: string;
  idTechPs: string;
}

/** All that this device stores about its pairing with an account. A logout keeps it, a reset deletes it. */
export const pairingRecord = {
  /** An identifier that can't be read counts as missing: the device must be paired anew. */
  isPaired: async () => Boolean(await storage.getItem(idTechPsKey)),

  async read(): Promise<Partial<Pairing>> {
    const [certificateData, idTechPs] = await Promise.all([certificateDataKey, idTechPsKey].map(storage.readItem));
    return { certificateData: certificateData ?? undefined, idTechPs: idTechPs ?? undefined };
  },

  async write({ certificateData, idTechPs }: Pairing): Promise<void> {
    await storage.multiRemove(CACHES);
    await storage.multiSet({ [certificateDataKey]: certificateData, [idTechPsKey]: idTechPs });
  },

  async forget(): Promise<void> {
    if (isVorne) await keychain.clearGenericPassword();
    else await keychain.delete(names.keyChainPin);
    await storage.multiRemove([certificateDataKey, idTechPsKey, 'shouldEnableTouchID', ...CACHES, ...OLD_ENTRIES]);
  },

  /**
   * The certificate's expiry date. Opening the certificate to read it is slow on a phone: it is
   * read once for each pairing.
   */
  async getCertificateEnd(read: () => Promise<Date>): Promise<Date> {
    const known = await storage.getItem(CERTIFICATE_END);
    if (known) return new Date(known);
    const end = await read();
    await storage.setItem(CERTIFICATE_END, end.toISOString());
    return end;
  },

  /** Whether the certificate has ended, as far as its expiry date is known. */
  async hasCertificateEnded(): Promise<boolean> {
    const end = await storage.getItem(CERTIFICATE_END);
    return end !== null && new Date(end) < new Date();
  },

  /** The connected professional as the server last described him. */
  async readIdentity(): Promise<InfosPsConnecte | null> {
    const text = await storage.getItem(IDENTITY);
    return text ? (JSON.parse(text) as InfosPsConnecte) : null;
  },

  writeIdentity: (infos: InfosPsConnecte) => storage.setItem(IDENTITY, JSON.stringify(infos)),

  /**
   * Moves a pairing that an earlier version stored under other names, if both the certificate and its identifier are
   * there and no newer pairing is. Returns the names of the old entries to remove.
   */
  async adoptOldEntries(): Promise<string[]> {
    const { oldCertificateDataKey, oldIdTechPsKey } = names;
    if (!oldCertificateDataKey || !oldIdTechPsKey) return [];
    const keys = await storage.getAllKeys();
    if (!keys.includes(oldCertificateDataKey) && !keys.includes(oldIdTechPsKey)) return [];

    const current = await pairingRecord.read();
    const old = await storage.multiGet([oldCertificateDataKey, oldIdTechPsKey]);
    const [certificateData, idTechPs] = [old[oldCertificateDataKey], old[oldIdTechPsKey]];
    if (!current.certificateData && !current.idTechPs && certificateData && idTechPs) {
      await storage.multiSet({ [certificateDataKey]: certificateData, [idTechPsKey]: idTechPs });
    } else if (!current.certificateData || !current.idTechPs) {
      return [];
    }
    return OLD_ENTRIES;
  },
};
