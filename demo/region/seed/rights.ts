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
  ...['CanCreatePatients', 'CanUseBrisDeGlace', 'CanModifyStrictFeatures', 'CanInputPatientDeath'],
  ...['CanDeletePatientHabilitation', 'CanDeleteStep', 'CanClosePatientStep', 'CanCreateEventInOwnCalendar'],
  ...['CanCreateEventInUsersCalendar', 'CanManageCalendar', 'CanSendNotifForPatientFromEvent'],
];

/** What the coordination platform lets somebody do. */
export function rightsOf({ traits }: Professionnel): Record<string, boolean> {
  const flags = [
    ...COMMON.map((flag) => [flag, true]),
    ...ON_PATIENTS.map((flag) => [flag, !traits.sansDossiers]),
    ['CanChangeLanguage', false],
  ];
  return Object.fromEntries(flags) as Record<string, boolean>;
}
