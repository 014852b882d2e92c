import type { RootState } from '@/shell/store/RootState';
import type { AccountId } from '../ids';
import { store } from './storeReference';

/** The account acted for; null while nobody is connected. In a component: `useCommonSelector(getAccount)`. */
export const getAccount = ({ userConnectionInfos }: RootState): AccountId | null =>
  userConnectionInfos.idTechPsIdentifie;

/** The account acted for at this moment, for code that has no state. Work in several steps reads it once. */
export const currentAccount = (): AccountId | null => getAccount(store.getState());
