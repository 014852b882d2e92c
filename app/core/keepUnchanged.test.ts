/*
 * Checks equality as JSON would see it, then that a reloaded list reuses the old records wherever
 * their content is equal.
 */
import { isEqualData, keepUnchanged } from './keepUnchanged';

// `{ 0: 'a' }` and `['a']` have the same keys, so only the array check tells them apart.
test.each([
  [{ a: [1, { b: null }] }, { a: [1, { b: null }] }, true],
  [{ a: 1, b: 2 }, { b: 2, a: 1 }, true],
  [{ a: 1 }, { a: 1, b: undefined }, true],
  [{ a: 1, b: undefined }, { a: 1, c: 1 }, false],
  [{ 0: 'a' }, ['a'], false],
  [null, {}, false],
  ['1', 1, false],
])('%j and %j', (one, other, isEqual) => {
  expect(isEqualData(one, other)).toBe(isEqual);
});

test('of a list loaded again only the changed entries are new', () => {
  const before = ['a', 'b', 'c'].map((id) => ({ id, members: [{ name: id }] }));
  // Clones are equal but never identical, so `toBe` proves that the old object was returned.
  const load = () => structuredClone(before);
  const keyOf = ({ id }: { id: string }) => id;
  expect(keepUnchanged(before, load(), keyOf)).toBe(before);

  const [a, b, c] = load();
  b.members.push({ name: 'd' });
  // A new key, a moved entry and a changed one: only `c` keeps its old record, found by key
  // despite its new position.
  const after = keepUnchanged(before, [{ ...a, id: 'new' }, c, b], keyOf);
  expect(after.map(keyOf)).toEqual(['new', 'c', 'b']);
  expect(after[1]).toBe(before[2]);
  expect(after[2]).toBe(b);
  expect(keepUnchanged(before, load().slice(1), keyOf)).toHaveLength(2);
});
