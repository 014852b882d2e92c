import { Platform } from 'react-native';

import { appInfo } from '../appInfo';
import { build } from '../build';
import { compareWithStore } from './compareWithStore';
import type { StoreVersion } from './types';

const { playStoreId, appStoreId } = build.stores;
const isIos = Platform.OS === 'ios';

const playPage = (packageName: string) =>
  `https://play.google.com/store/apps/details?id=${encodeURIComponent(packageName)}`;
const appStorePage = `https://apps.apple.com/app/id${encodeURIComponent(appStoreId)}`;

async function read(address: string): Promise<string> {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`The store answers ${answer.status}.`);
  return answer.text();
}

async function askAppStore() {
  const text = await read(`https://itunes.apple.com/lookup?id=${encodeURIComponent(appStoreId)}&country=fr`);
  const { results } = JSON.parse(text) as { results?: { version?: string }[] };
  return { version: results?.[0]?.version, storeUrl: appStorePage };
}

/** Android's store has no look-up service: the version is read from the data in its public page, as [[["1.2.3"]]. */
async function askPlayStore(packageName: string) {
  const page = await read(`${playPage(packageName)}&hl=fr&gl=FR`);
  return { version: /\[\[\["(\d+(?:\.\d+)+)"\]\]/.exec(page)?.[1], storeUrl: playPage(packageName) };
}

/** Asks the store of the phone's own system, whichever provider the caller names. */
export const storeVersion: StoreVersion = {
  getPackageName: () => appInfo.getPackageName(),
  async needUpdate({ packageName }) {
    if (isIos) return compareWithStore(appStoreId && (await askAppStore()));
    return compareWithStore(playStoreId && (await askPlayStore(packageName)));
  },
  async getRatingPage() {
    if (isIos) return appStoreId && `${appStorePage}?action=write-review`;
    return playStoreId && playPage(playStoreId);
  },
};
