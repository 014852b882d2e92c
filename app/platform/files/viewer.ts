import { File } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';
import { AppState } from 'react-native';

import { typeOf } from './fileNames';
import { NoViewerError } from './NoViewerError';
import type { LocalFile, Viewing } from './types';

const GRANT_READ = 1;
/**
 * If no application can open the file, Android reports the error within this time, in milliseconds. Without an error, a
 * viewer has opened.
 */
const UNTIL_REFUSED = 500;
/**
 * Some viewers run as a separate task, and Android answers at once. Such a viewer covers the app within this time, in
 * milliseconds.
 */
const UNTIL_COVERED = 3000;

const wait = (delay: number) => new Promise<void>((resolve) => setTimeout(resolve, delay));

function untilInFront(): Promise<void> {
  if (AppState.currentState === 'active') return Promise.resolve();
  return new Promise((resolve) => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return;
      subscription.remove();
      resolve();
    });
  });
}

/** Opens a file in whichever Android application takes its type. */
export async function openViewer(file: LocalFile): Promise<Viewing> {
  const data = file.uri.startsWith('content:') ? file.uri : new File(file.uri).contentUri;
  const answered = startActivityAsync('android.intent.action.VIEW', { data, type: typeOf(file), flags: GRANT_READ });
  await Promise.race([answered, wait(UNTIL_REFUSED)]).catch((cause: unknown) => {
    throw /No Activity found|ActivityNotFound/i.test(String(cause))
      ? new NoViewerError('No viewer.', { cause })
      : cause;
  });
  return { closed: Promise.allSettled([answered, wait(UNTIL_COVERED)]).then(untilInFront) };
}
