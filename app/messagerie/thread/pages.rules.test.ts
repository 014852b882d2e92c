import { getNextPage } from './pages.rules';

test.each([
  ['older', [0], 15, 31, 1],
  ['older', [2, 1, 0], 15, 31, null],
  ['older', [0, 1], 15, 30, null],
  ['newer', [2, 1], 15, 90, 0],
  ['newer', [0], 15, 90, null],
  ['older', [0], 0, 90, null],
  ['older', [], 15, 90, null],
] as const)('%s than pages %j of %i among %i messages: %s', (direction, loaded, size, count, page) => {
  expect(getNextPage(direction, { loaded, size, count })).toBe(page);
});
