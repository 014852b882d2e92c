jest.mock('react-native-worklets', () => require('react-native-worklets/lib/module/mock'));
// Native modules that the test preset lacks.
jest.mock('expo-intent-launcher', () => ({ startActivityAsync: jest.fn() }));
jest.mock('./app/platform/guid', () => jest.requireActual('./app/platform/guid/index.web'));
