import { documentPages } from '../pages/documents';
import { expertisePages } from '../pages/expertise';
import { identifierPages } from '../pages/identifiers';
import { meetingPages } from '../pages/meeting';
import { portalPages } from '../pages/portal';
import { associationPages } from '../pages/association';
import { registrationPages } from '../pages/registration';
import { signInPages } from '../pages/signIn';
import { accountAnswers } from './account';
import { certificateAnswers } from './certificates';
import { configurationAnswers } from './configuration';
import { connectionAnswers } from './connection';
import { conversationAnswers } from './conversations';
import { coordinationAnswers } from './coordination/answers';
import { directoryAnswers } from './directory';
import { directorySearchAnswers } from './directorySearch';
import { documentAnswers } from './documents';
import { inboxAnswers } from './inbox';
import { letterAnswers } from './letters';
import { invitationAnswers } from './invitations';
import { patientAnswers } from './patients';
import { portalAnswers } from './portal';
import { sendingAnswers } from './sending';
import { sendingMailAnswers } from './sendingMails';
import { sollicitationAnswers } from './sollicitations';
import { syntheseAnswers } from './syntheses';
import type { Answer } from './types';
import { typesPiecesAnswers } from './typesPieces';
import { visioAnswers } from './visio';
import { workingDocumentAnswers } from './workingDocuments';

/** All answers of the region, one line for each theme. */
export const ANSWERS: Answer[] = [
  ...configurationAnswers,
  ...accountAnswers,
  ...certificateAnswers,
  ...connectionAnswers,
  ...coordinationAnswers,
  ...portalAnswers,
  ...inboxAnswers,
  ...documentAnswers,
  ...visioAnswers,
  ...conversationAnswers,
  ...workingDocumentAnswers,
  ...sendingAnswers,
  ...sendingMailAnswers,
  ...sollicitationAnswers,
  ...syntheseAnswers,
  ...directoryAnswers,
  ...invitationAnswers,
  ...directorySearchAnswers,
  ...patientAnswers,
  ...typesPiecesAnswers,
  ...letterAnswers,
  ...associationPages,
  ...registrationPages,
  ...signInPages,
  ...identifierPages,
  ...documentPages,
  ...meetingPages,
  ...expertisePages,
  ...portalPages,
];
