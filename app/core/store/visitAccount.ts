import { createVisit, type Visit } from '../visit';
import { store } from './storeReference';

/** A visit that lasts while the same account is acted for. */
export const visitAccount = (): Visit =>
  createVisit(() => String(store.getState().userConnectionInfos.idTechPsIdentifie));
