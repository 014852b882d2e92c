import { appInfo } from '../appInfo';
import { build } from '../build';
import { compareWithStore } from './compareWithStore';
import type { StoreVersion } from './types';

export const storeVersion: StoreVersion = {
  getPackageName: () => appInfo.getPackageName(),
  async needUpdate({ provider, packageName }) {
    // The deployment names the service that knows what is published.
    if (!build.hosts.store) return { isNeeded: false, storeUrl: '' };
    const question = `provider=${encodeURIComponent(provider)}&packageName=${encodeURIComponent(packageName)}`;
    const answer = await fetch(`${build.hosts.store}/version?${question}`);
    if (!answer.ok) throw new Error(`The store answers ${answer.status}.`);
    return compareWithStore(await answer.json());
  },
};
