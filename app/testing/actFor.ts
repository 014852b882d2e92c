import { store } from '@/core/store/storeReference';
import type { RootState } from '@/shell/store/RootState';

/** Sets the account acted for, in tests of requests that start no store. */
export function actFor(idTechPsIdentifie: string | null): void {
  jest.spyOn(store, 'getState').mockReturnValue({ userConnectionInfos: { idTechPsIdentifie } } as RootState);
}
