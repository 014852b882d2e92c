// Follows the imports of the entry file: the bundler evaluates at most these before the first screen.
jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

test('the start loads no screen of the patient area and nothing of the form engine', () => {
  jest.requireActual('./entry');
  const loaded = Object.keys(require.cache);
  expect(loaded.filter((file) => file.endsWith('EnterCodePinScreen.tsx'))).toHaveLength(1);
  expect(loaded.filter((file) => /\/app\/nimbra\/.*\.tsx$|\/packages\/treviaform\//.test(file))).toEqual([]);
});
