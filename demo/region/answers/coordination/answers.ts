import type { Answer } from '../types';
import { annuaireAnswers } from './annuaire';
import { downloadAnswers } from './downloads';
import { filterAnswers } from './filters';
import { nomenclatureAnswers } from './nomenclatures';
import { formFieldAnswers } from './formFields';
import { formAnswers } from './forms';
import { platformAnswers } from './platform';
import { recordAnswers } from './record';
import { searchAnswers } from './search';
import { userGroupAnswers } from './userGroups';
import { userAnswers } from './users';

/** All that the coordination platform answers, one line a theme. */
export const coordinationAnswers: Answer[] = [
  ...annuaireAnswers,
  ...downloadAnswers,
  ...filterAnswers,
  ...nomenclatureAnswers,
  ...formAnswers,
  ...formFieldAnswers,
  ...platformAnswers,
  ...recordAnswers,
  ...searchAnswers,
  ...userAnswers,
  ...userGroupAnswers,
];
