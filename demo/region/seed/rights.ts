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

/** What the coordination platform lets somebody do. */
export function rightsOf({ traits }: Professionnel): Record<string, boolean> {
  const flags = [
    ...COMMON.map((flag) => [flag, true]),
    ...ON_PATIENTS.map((flag) => [flag, !traits.sansDossiers]),
    ...ON_IDENTITIES.map((flag) => [flag, !traits.sansDossiers && !traits.sansDroitsIdentite]),
    ['CanChangeLanguage', false],
  ];
  return Object.fromEntries(flags) as Record<string, boolean>;
}
