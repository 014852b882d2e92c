import { createVisit, type Visit } from '../visit';
import { currentAccount } from './currentAccount';

/** A visit that lasts while the same account is acted for. */
export const visitAccount = (): Visit => createVisit(() => String(currentAccount()));
