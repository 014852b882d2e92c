/*
 * Turns a professional's traits into a table that gives true or false for each named right. The
 * lists group the rights by the condition that opens them, and `rightsOf` pairs their names with
 * that condition's result before building one object.
 */
import type { Professionnel } from './people';

const COMMON = [
  'CanAccessConversation',
  'CanAccessUserProfile',
  'CanManageUserGroups',
  'CanSeeCalendar',
  'CanAccessTask',
];

const ON_PATIENTS = [
  ...['CanAccessPatientSearch', 'CanAccessWorkList', 'CanCreateWorkList', 'CanManagePatientFavorite'],
  ...[
    'CanCreatePatients',
    'CanDeletePatientHabilitation',
    'CanDeleteStep',
    'CanClosePatientStep',
    'CanCreateEventInOwnCalendar',
  ],
  ...['CanCreateEventInUsersCalendar', 'CanManageCalendar', 'CanSendNotifForPatientFromEvent'],
];

const ON_IDENTITIES = ['CanUseBrisDeGlace', 'CanModifyStrictFeatures', 'CanInputPatientDeath'];

/** The rights that the coordination platform gives to a professional. */
export function rightsOf({ traits }: Professionnel): Record<string, boolean> {
  // A refused right stays in the table as false instead of being left out. `sansDossiers` closes
  // both the patient and the identity rights, while `sansDroitsIdentite` alone closes just the
  // identity ones.
  const flags = [
    ...COMMON.map((flag) => [flag, true]),
    ...ON_PATIENTS.map((flag) => [flag, !traits.sansDossiers]),
    ...ON_IDENTITIES.map((flag) => [flag, !traits.sansDossiers && !traits.sansDroitsIdentite]),
    ['CanChangeLanguage', false],
  ];
  return Object.fromEntries(flags) as Record<string, boolean>;
}
