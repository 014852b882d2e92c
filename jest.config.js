const { readdirSync } = require('node:fs');
const { dirname } = require('node:path');

const LET_THROUGH =
  '(jest-)?react-native|@react-native(-community)?|expo(nent)?|@expo(nent)?/.*|@expo-google-fonts/.*|react-navigation|@react-navigation/.*|@shopify/.*|immer|mime/|@reduxjs|react-redux|react-native-.*';

const ALIASES = { '^@/treviaform$': '<rootDir>/packages/treviaform/index.ts', '^@/(.*)$': '<rootDir>/app/$1' };

// The tests read local times, and some try the days on which the clocks change. Machines in UTC have none.
process.env.TZ = 'Europe/Paris';

/** Tests of the app's phone code. */
const app = {
  displayName: 'app',
  preset: 'jest-expo/android',
  roots: ['<rootDir>/app', '<rootDir>/demo', '<rootDir>/packages'],
  setupFiles: ['react-native-gesture-handler/jestSetup', '<rootDir>/jest.setup.js'],
  moduleNameMapper: ALIASES,
  transformIgnorePatterns: [`node_modules/(?!(${LET_THROUGH}))`],
};

/** The tests beside code that differs on an iPhone, as an iPhone. */
const iphone = {
  ...app,
  displayName: 'iphone',
  preset: 'jest-expo/ios',
  roots: readdirSync(`${__dirname}/app`, { recursive: true })
    .filter((file) => /\.(ios|android)\.tsx?$/.test(file))
    .map((file) => `<rootDir>/app/${dirname(file)}`),
};

/** Journeys in a real browser, against the servers of `demo/region/`. */
const journeys = {
  displayName: 'e2e',
  roots: ['<rootDir>/e2e'],
  testEnvironment: '<rootDir>/e2e/support/environment.ts',
  globalSetup: '<rootDir>/scripts/beforeJourneys.mjs',
  setupFilesAfterEnv: ['<rootDir>/e2e/support/patience.ts'],
  moduleNameMapper: ALIASES,
  transformIgnorePatterns: [`node_modules/(?!(${LET_THROUGH}))`],
};

/** The journeys of a working day once more, with the region as another operator's servers might answer. */
const otherServers = {
  ...journeys,
  displayName: 'others',
  globals: { hasOtherAnswers: true },
  testRegex: `/(${['conversation', 'sentFiles', 'letter', 'record', 'recordContent', 'sharedForms', 'tasks', 'agenda', 'careCircle'].join('|')})\\.test\\.ts$`,
};

module.exports = {
  projects: [app, iphone, journeys, otherServers],
  testTimeout: 30000,
  testSequencer: './scripts/longestFirst.js',
};
