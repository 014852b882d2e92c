import { store } from '@/core/store/storeReference';
import type { RootState } from '@/shell/store/RootState';

/** For tests of requests, which start no store: names the account acted for. */
export function actFor(idTechPsIdentifie: string | null): void {
  jest.spyOn(store, 'getState').mockReturnValue({ userConnectionInfos: { idTechPsIdentifie } } as RootState);
}
