import type { Drawing } from './shapes';

const PERSON = 'M12 3.5a4 4 0 1 1 0 8a4 4 0 1 1 0-8ZM4 20.5c0-4.4 3.4-6.5 8-6.5s8 2.1 8 6.5Z';
const PERSON_ASIDE = 'M9 4.5a3.6 3.6 0 1 1 0 7.2a3.6 3.6 0 1 1 0-7.2ZM2 20.5c0-4.2 2.9-6 7-6s7 1.8 7 6Z';

/** The drawings from which the app's icons and pictures are made. */
export const DRAWINGS = {
  inbox: { body: 'M3 13L6 4.5H18L21 13V19.5H3Z', detail: 'M4 13H8.5L10 16H14L15.5 13H20' },
  unread: {
    body: 'M2 8.5H18V20H2ZM20.8 3.4a1.1 1.1 0 1 1 0 2.2a1.1 1.1 0 1 1 0-2.2Z',
    detail: 'M3.5 10.3L10 15L16.5 10.3',
  },
  envelopes: { body: 'M2 9.5H17.5V20H2Z', detail: 'M3.5 11.2L9.7 15.6L16 11.2', line: 'M6.5 5H22V15.5' },
  envelope: { body: 'M2.5 5.5H21.5V18.5H2.5Z', detail: 'M4.5 7.7L12 13.2L19.5 7.7' },
  conversation: { body: 'M3 4H21V16H12.5L7.5 20.5V16H3Z', detail: 'M7.5 8.3H16.5M7.5 11.8H13' },
  letter: { body: 'M5 2.5H14L19 7.5V21.5H5Z', detail: 'M8.5 10.5H15.5M8.5 14H15.5M8.5 17.5H12' },
  person: { body: PERSON },
  personTalking: { body: `${PERSON_ASIDE}M16 3H22V8.2H19.6L17.6 10.2V8.2H16Z` },
  personAdded: { body: PERSON_ASIDE, line: 'M19 5V11M16 8H22' },
  personRemoved: { body: PERSON_ASIDE, line: 'M16 8H22' },
  personReplaced: { body: PERSON_ASIDE, line: 'M15.5 8H22M19.3 5.2L22 8L19.3 10.8' },
  team: {
    body: 'M12 4.5a3 3 0 1 1 0 6a3 3 0 1 1 0-6ZM7.5 19.5c0-4 1.5-6 4.5-6s4.5 2 4.5 6ZM4 9a1.3 1.3 0 1 1 0 2.6a1.3 1.3 0 1 1 0-2.6ZM20 9a1.3 1.3 0 1 1 0 2.6a1.3 1.3 0 1 1 0-2.6Z',
    line: 'M2 19.5C2 17 2.8 15.3 4.5 14.8M22 19.5C22 17 21.2 15.3 19.5 14.8',
  },
  screenWithCross: { body: 'M2.5 4H21.5V16.5H2.5Z', detail: 'M12 7.2V13.3M9 10.2H15', line: 'M12 17V20.5M8 20.5H16' },
  lifebuoy: {
    body: 'M12 3a9 9 0 1 1 0 18a9 9 0 1 1 0-18Z',
    detail:
      'M12 8.5a3.5 3.5 0 1 1 0 7a3.5 3.5 0 1 1 0-7ZM5.9 5.9L9.4 9.4M18.1 5.9L14.6 9.4M5.9 18.1L9.4 14.6M18.1 18.1L14.6 14.6',
  },
  question: {
    body: 'M12 3a9 9 0 1 1 0 18a9 9 0 1 1 0-18Z',
    detail: 'M9.4 9.6a2.6 2.6 0 1 1 3.9 2.2c-.9.5-1.3 1-1.3 2M12 16.7V16.8',
  },
  flask: {
    body: 'M9.5 3.5V9.5L4.3 18.4Q3.3 20.5 5.5 20.5H18.5Q20.7 20.5 19.7 18.4L14.5 9.5V3.5Z',
    detail: 'M8.3 14.5H15.7',
    line: 'M8 3.5H16',
  },
  calendar: {
    body: 'M3 5.5H21V20.5H3Z',
    detail: 'M4 10H20M8.8 15L11.2 17.2L15.4 13',
    line: 'M7.5 2.5V5.5M16.5 2.5V5.5',
  },
  warning: { body: 'M12 3.5L21.5 20.5H2.5Z', detail: 'M12 9.5V14.2M12 17.2V17.3' },
  star: { body: 'M12 3L14.8 8.8L21 9.7L16.5 14.2L17.6 20.5L12 17.5L6.4 20.5L7.5 14.2L3 9.7L9.2 8.8Z' },
  toHandle: { body: 'M4.5 4.5H19.5V21H4.5Z', detail: 'M8.5 13L11 15.5L15.7 10.2', line: 'M9 3H15' },
  gear: {
    body: 'M9.9 5.1L10.2 2.6L13.8 2.6L14.1 5.1L15.4 5.6L17.4 4.1L19.9 6.6L18.4 8.6L18.9 9.9L21.4 10.2L21.4 13.8L18.9 14.1L18.4 15.4L19.9 17.4L17.4 19.9L15.4 18.4L14.1 18.9L13.8 21.4L10.2 21.4L9.9 18.9L8.6 18.4L6.6 19.9L4.1 17.4L5.6 15.4L5.1 14.1L2.6 13.8L2.6 10.2L5.1 9.9L5.6 8.6L4.1 6.6L6.6 4.1L8.6 5.6Z',
    detail: 'M12 9a3 3 0 1 1 0 6a3 3 0 1 1 0-6Z',
  },
  opinion: {
    body: 'M3 3.5H21V17H13L8 21V17H3Z',
    detail: 'M12 6.2L13.3 8.8L16.1 9.2L14 11.2L14.5 14L12 12.7L9.5 14L10 11.2L7.9 9.2L10.7 8.8Z',
  },
  pencil: { body: 'M3.5 20.5L5 15L16.5 3.5L20.5 7.5L9 19Z', detail: 'M13.7 6.3L17.7 10.3' },
  paperPlane: { body: 'M2.5 11L21.5 2.5L15.5 21L11 13.5Z', detail: 'M11 13.5L19 5' },
  exit: { body: 'M3 3H12V21H3Z', detail: 'M9 11.5V12.5', line: 'M15.5 12H22M19 8.7L22.2 12L19 15.3' },
  at: {
    body: 'M12 2.5a9.5 9.5 0 1 1 0 19a9.5 9.5 0 1 1 0-19Z',
    detail: 'M12 9.7a2.3 2.3 0 1 1 0 4.6a2.3 2.3 0 1 1 0-4.6ZM14.3 9.7V13a1.6 1.6 0 0 0 3.2 0V12a5.5 5.5 0 1 0-2.4 4.5',
  },
  folder: {
    body: 'M2 4.5H9L11.5 7.5H22V20H2Z',
    detail: 'M12 10a1.7 1.7 0 1 1 0 3.4a1.7 1.7 0 1 1 0-3.4ZM8.5 17.8c.3-1.6 1.6-2.2 3.5-2.2s3.2.6 3.5 2.2',
  },
  padlock: { body: 'M4.5 10.5H19.5V21H4.5Z', detail: 'M12 14.3V17.2', line: 'M8 10V7a4 4 0 0 1 8 0V10' },
  tiles: { body: 'M3 3H10V10H3ZM14 3H21V10H14ZM3 14H10V21H3ZM14 14H21V21H14Z' },
  picture: {
    body: 'M2.5 4H21.5V20H2.5Z',
    detail: 'M5 17L9.5 11.5L12.8 15L15 12.8L19 17M15.6 7.6a.8.8 0 1 1 0 1.6a.8.8 0 1 1 0-1.6Z',
  },
  camera: {
    body: 'M2.5 7H7L9 4H15L17 7H21.5V19.5H2.5Z',
    detail: 'M12 9.7a3.3 3.3 0 1 1 0 6.6a3.3 3.3 0 1 1 0-6.6Z',
  },
  paperClip: {
    line: 'M20.5 11.2L12 19.7A5.2 5.2 0 0 1 4.6 12.3L13 3.9A3.5 3.5 0 0 1 18 8.9L9.7 17.2A1.75 1.75 0 0 1 7.2 14.7L14.8 7.1',
  },
} satisfies Record<string, Drawing>;
