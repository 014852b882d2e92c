import { alert } from '@/platform/alert';
import { links } from '@/platform/links';
import { logError } from '@/platform/log';
import { storeVersion } from '@/platform/storeVersion';
import { getStorePackageName } from '@/ui/overlays/storePackageName';

/** Opens the app's page in the store, where it can be rated. */
export async function noterKalyra(): Promise<void> {
  try {
    const packageName = getStorePackageName(storeVersion.getPackageName());
    const { storeUrl } = await storeVersion.needUpdate({ provider: 'playStore', packageName });
    await links.open(storeUrl);
  } catch (error) {
    logError('noterKalyra', error);
    alert('', 'Impossible de noter Kalyra. Veuillez réessayer dans quelques instants.');
  }
}
