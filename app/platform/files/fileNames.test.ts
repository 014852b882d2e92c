import { toDiskName } from './fileNames';

test.each([
  ['../../CR du 12:30 ?.pdf', 'CR du 12_30 _.pdf'],
  ['Bilan rénal (2).pdf', 'Bilan rénal (2).pdf'],
])('%s is written as %s', (name, expected) => {
  expect(toDiskName(name)).toBe(expected);
});
