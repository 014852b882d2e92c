import { useEffect, useState } from 'react';

import { logError } from '@/platform/log';
import { storeVersion } from '@/platform/storeVersion';
import type { StoreAnswer } from '@/platform/storeVersion/types';
import { getStorePackageName } from './storePackageName';
import { UpdateQuestion } from './UpdateQuestion';

async function askStore(): Promise<StoreAnswer | null> {
  try {
    const packageName = getStorePackageName(storeVersion.getPackageName());
    return await storeVersion.needUpdate({ provider: 'playStore', packageName });
  } catch (error) {
    logError('Erreur lors de la vérification de la version :', error);
    return null;
  }
}

/** Asks the store at each start whether a newer version of the app is published. */
export function UpdatePopup() {
  const [answer, setAnswer] = useState<StoreAnswer | null>(null);

  useEffect(() => {
    void askStore().then(setAnswer);
  }, []);

  return answer?.isNeeded ? <UpdateQuestion storeUrl={answer.storeUrl} onClose={() => setAnswer(null)} /> : null;
}
