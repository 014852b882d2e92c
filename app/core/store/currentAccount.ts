import type { AccountId } from '../ids';
import { store } from './storeReference';

/** The account acted for at this moment; null while nobody is connected. Work in several steps reads it once. */
export const currentAccount = (): AccountId | null => store.getState().userConnectionInfos.idTechPsIdentifie;
