import type { EditionCode } from '@/core/config/types';
import type { Region } from '../region';

// Each theme, such as tasks or stays, has one file of records in this folder, and one of answers in
// `../answers/coordination/`.

/** An edition in a running region. Every request is one too. */
export interface Place {
  region: Region;
  edition: EditionCode;
}

/** Makes the records of a theme: each edition has its own, created when somebody first asks for them. */
export function recordsOf<Records>(seed: (place: Place) => Records): (place: Place) => Records {
  const byRegion = new WeakMap<Region['state'], Map<EditionCode, Records>>();
  return ({ region, edition }) => {
    const editions = byRegion.get(region.state) ?? new Map<EditionCode, Records>();
    byRegion.set(region.state, editions);
    const records = editions.get(edition) ?? seed({ region, edition });
    editions.set(edition, records);
    return records;
  };
}

const counterOf = recordsOf(() => ({ last: 100_000 }));

/** A new identifier for a record of any theme. The first data may use numbers below 100,000 by hand. */
export const nextId = (place: Place): number => (counterOf(place).last += 1);

/** A date so many days from now; a negative number gives one in the past. */
export const daysFromNow = (days: number): string => new Date(Date.now() + days * 24 * 3600 * 1000).toISOString();
