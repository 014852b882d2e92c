import { type AccountId, asAccount, isSameId } from '@/core/ids';
import { currentAccount } from '@/core/store/currentAccount';
import { type AppThunk, store } from '@/core/store/storeReference';
import { logFailure } from '@/platform/log';
import { storage } from '@/platform/storage';
import { CryptoService } from '../services/CryptoService';
import { i18nService } from '../services/i18nService';
import { UserService } from '../services/UserService';
import { isOwnAccount } from './accountActedFor';
import { setUserRights } from './connectedUserInfosSlice';
import { requireRights } from './rights';
import type { UserRights } from './rights.types';

const LANGUAGE = 'fr-FR';

interface Connection {
  isOnline: boolean;
  /** False once the user has logged out, or somebody else has connected. */
  isCurrent: () => boolean;
}

async function loadTranslations(): Promise<void> {
  const stored = await storage.getItem('language');
  const language = stored ? (JSON.parse(stored) as string | null) : null;
  if (language && language.length >= 4) return;
  const { data } = await new i18nService().GetTranslation(LANGUAGE);
  await storage.multiSet({ language: JSON.stringify(LANGUAGE), culture: JSON.stringify(data) });
}

const askRights = async (account: AccountId | null): Promise<UserRights> =>
  requireRights((await new UserService().GetUserRights(account)).data);

/** Without network only the user's own rights are known, which the last connection has stored. */
async function readStoredRights(account: AccountId | null): Promise<UserRights | undefined> {
  const isOwn = isSameId(account, store.getState().userConnectionInfos.idTechPs);
  return isOwn ? new CryptoService().getDataFromStorage<UserRights>('userRights') : undefined;
}

/** Loads the rights of an account. If the platform doesn't give them, the stored ones serve until it does. */
export async function readUserRights(account: AccountId | null, isOnline: boolean): Promise<UserRights | undefined> {
  if (!isOnline) return readStoredRights(account);
  try {
    return await askRights(account);
  } catch (error) {
    const stored = await readStoredRights(account);
    const areMissing = !store.getState().connectedUserInfos.areRightsOfAccount && isSameId(account, currentAccount());
    if (stored && areMissing) store.dispatch(setUserRights(stored));
    throw error;
  }
}

const loadRights =
  ({ isOnline, isCurrent }: Connection): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const crypto = new CryptoService();
    const rights = await readUserRights(asAccount(getState().userConnectionInfos.idTechPs), isOnline);
    if (!isCurrent()) return;
    // If the user already acts for a colleague, for example after a tapped notification, that colleague's rights count.
    if (isOwnAccount(getState())) dispatch(setUserRights(rights ?? null));
    if (!isOnline) return;
    await crypto.setSecuredPasswordToStorage();
    // If the user has logged out since then, his rights must not be stored again.
    if (isCurrent()) await crypto.setDataToStorage('userRights', JSON.stringify(rights));
  };

/** Loads the user's rights and the platform's labels. If one of them fails, the other is still loaded. */
export const setNimbraUserInformations =
  (connection: Connection): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const failed = logFailure('setNimbraUserInformations');
    await Promise.all([
      connection.isOnline && loadTranslations().catch(failed),
      dispatch(loadRights(connection)).catch(failed),
    ]);
  };
