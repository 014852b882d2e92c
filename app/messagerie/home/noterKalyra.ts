import { alert } from '@/platform/alert';
import { build } from '@/platform/build';
import { links } from '@/platform/links';
import { logError } from '@/platform/log';
import { storeVersion } from '@/platform/storeVersion';

/** Opens the app's page in the store, where it can be rated; without one, the product's web page. */
export async function noterKalyra(): Promise<void> {
  try {
    await storeVersion
      .getRatingPage()
      .then((page) => links.open(page))
      .catch(() => links.open(build.stores.productPage));
  } catch (error) {
    logError('noterKalyra', error);
    alert('', 'Impossible de noter Kalyra. Veuillez réessayer dans quelques instants.');
  }
}
