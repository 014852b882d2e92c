import { documentPages } from '../pages/documents';
import { identifierPages } from '../pages/identifiers';
import { portalPages } from '../pages/portal';
import { signInPages } from '../pages/signIn';
import { accountAnswers } from './account';
import { certificateAnswers } from './certificates';
import { configurationAnswers } from './configuration';
import { connectionAnswers } from './connection';
import { coordinationAnswers } from './coordination';
import { portalAnswers } from './portal';
import type { Answer } from './types';

/** All that the region answers, one line a theme. */
export const ANSWERS: Answer[] = [
  ...configurationAnswers,
  ...accountAnswers,
  ...certificateAnswers,
  ...connectionAnswers,
  ...coordinationAnswers,
  ...portalAnswers,
  ...signInPages,
  ...identifierPages,
  ...documentPages,
  ...portalPages,
];
