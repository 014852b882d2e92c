import { createVisit, type Visit } from '../visit';
import { store } from './storeReference';

/** A visit that lasts while the same professional is connected: answers that arrive after a logout are dropped. */
export const visitConnection = (): Visit => createVisit(() => store.getState().userConnectionInfos.idTechPs);
