import type { EditionCode } from '@/core/config/types';
import type { Region } from '../region';

/** An edition of a running region; every request is one. */
export interface Place {
  region: Region;
  edition: EditionCode;
}

/** The records of one theme: each edition has its own, seeded when somebody first asks for them. */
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

/** For a record of any theme. Seeds may number theirs below 100,000 by hand. */
export const nextId = (place: Place): number => (counterOf(place).last += 1);

/** Negative for the past. */
export const daysFromNow = (days: number): string => new Date(Date.now() + days * 24 * 3600 * 1000).toISOString();
