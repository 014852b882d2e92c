import { reloadAppAsync } from 'expo';

/** Starts the app's code anew. */
export function restartApp(): void {
  void reloadAppAsync();
}
