import { hasScrolledUp } from './scroll.rules';

const bottom = { offset: 1500, contentHeight: 2000, visibleHeight: 500 };

test.each([
  ['the reader scrolls a little', { offset: 1485 }, true],
  ['the list hides the space below a short thread', { offset: 1492 }, false],
  ['the reader scrolls while rows above are measured', { offset: 1300, contentHeight: 2040 }, true],
  ['a message comes', { contentHeight: 2080 }, false],
  ['the composer grows', { visibleHeight: 420 }, false],
  ['the composer shrinks as its message joins in', { offset: 1480, contentHeight: 2080, visibleHeight: 520 }, false],
  ['the offset is rounded', { offset: 1499.4 }, false],
])('leaving the bottom: %s', (_, change, hasLeft) => {
  expect(hasScrolledUp(bottom, { ...bottom, ...change })).toBe(hasLeft);
});
