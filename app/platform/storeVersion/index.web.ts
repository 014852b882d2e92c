import { appInfo } from '../appInfo';
import { askPhone } from '../phone/askPhone';
import { compareWithStore } from './compareWithStore';
import type { StoreVersion } from './types';

export const storeVersion: StoreVersion = {
  getPackageName: () => appInfo.getPackageName(),
  needUpdate: async (question) => compareWithStore(await askPhone('store', question)),
  getRatingPage: async () => compareWithStore(await askPhone('store', {})).storeUrl,
};
