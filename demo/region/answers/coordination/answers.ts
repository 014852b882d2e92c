import type { Answer } from '../types';
import { agendaAnswers } from './agenda';
import { alertConfigAnswers } from './alertConfigs';
import { annuaireAnswers } from './annuaire';
import { careCircleAnswers } from './careCircle';
import { downloadAnswers } from './downloads';
import { attachmentAnswers } from './attachments';
import { contactAnswers } from './contacts';
import { filterAnswers } from './filters';
import { identityAnswers } from './identity';
import { newsAnswers } from './news';
import { nomenclatureAnswers } from './nomenclatures';
import { formFieldAnswers } from './formFields';
import { formAnswers } from './forms';
import { patientThemeAnswers } from './patientThemes';
import { platformAnswers } from './platform';
import { profileAnswers } from './profile';
import { recordAnswers } from './record';
import { relationAnswers } from './relations';
import { searchAnswers } from './search';
import { statusAnswers } from './statuses';
import { stayAnswers } from './stays';
import { taskAnswers } from './tasks';
import { userGroupAnswers } from './userGroups';
import { userAnswers } from './users';
import { workListAnswers } from './workLists';
import { vigilanceAnswers } from './vigilance';

/** All answers of the coordination platform, one line for each theme. */
export const coordinationAnswers: Answer[] = [
  ...agendaAnswers,
  ...alertConfigAnswers,
  ...annuaireAnswers,
  ...careCircleAnswers,
  ...downloadAnswers,
  ...attachmentAnswers,
  ...contactAnswers,
  ...filterAnswers,
  ...identityAnswers,
  ...newsAnswers,
  ...nomenclatureAnswers,
  ...formAnswers,
  ...formFieldAnswers,
  ...patientThemeAnswers,
  ...platformAnswers,
  ...profileAnswers,
  ...recordAnswers,
  ...relationAnswers,
  ...searchAnswers,
  ...statusAnswers,
  ...stayAnswers,
  ...taskAnswers,
  ...userAnswers,
  ...userGroupAnswers,
  ...workListAnswers,
  ...vigilanceAnswers,
];
