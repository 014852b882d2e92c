import { accountPlaces } from './account';
import { careCirclePlaces } from './careCircle';
import { identityPlaces } from './identity';
import { listPlaces } from './lists';
import { planningPlaces } from './planning';
import { sharingPlaces } from './sharing';

/** All places that send a whole record. */
export const EDITORS = [
  ...careCirclePlaces,
  ...accountPlaces,
  ...listPlaces,
  ...sharingPlaces,
  ...planningPlaces,
  ...identityPlaces,
];
