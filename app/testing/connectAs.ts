import { registerStore } from '@/core/store/storeReference';
import type { RootState } from '@/shell/store/RootState';

/** Puts a store in place that knows only in whose name requests are made. Other tests start the app's own store. */
export function connectAs(idTechPsIdentifie: string) {
  const state = { userConnectionInfos: { idTechPsIdentifie } } as RootState;
  registerStore({ getState: () => state, dispatch: (action: unknown) => action as never });
}
