/** Makes choices for a random walk: the same seed always gives the same ones. */
export function createChance(seed: number) {
  let state = seed;
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let value = Math.imul(state ^ (state >>> 15), 1 | state);
    value = (value + Math.imul(value ^ (value >>> 7), 61 | value)) ^ value;
    return ((value ^ (value >>> 14)) >>> 0) / 4294967296;
  };
  return { next, among: <Item>(items: readonly Item[]): Item => items[Math.floor(next() * items.length)] };
}

/**
 * The seeds that a walk tries, one test each. Others can be tried by hand: `KALYRA_SEED=5000 KALYRA_WALKS=1000` before
 * the command tries a thousand from 5000 on, and `KALYRA_SEED=5017 KALYRA_WALKS=1` that one again.
 */
export const seedsOfWalk = (count: number): number[] =>
  Array.from(
    { length: Number(process.env.KALYRA_WALKS ?? count) },
    (_, index) => Number(process.env.KALYRA_SEED ?? 1) + index,
  );
