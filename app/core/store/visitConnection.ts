import { createVisit, type Visit } from '../visit';
import { store } from './storeReference';

/** Lasts while the same professional is connected: what arrives after a logout is nobody's. */
export const visitConnection = (): Visit => createVisit(() => store.getState().userConnectionInfos.idTechPs);
