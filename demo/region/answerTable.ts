/*
 * Picks the answer for a request from its edition, kind of base, verb and path. The constructor
 * sorts the answers once into exact paths and patterns, under keys that `find` builds in the same
 * way. `find` returns the answer with the decoded values from its path, or undefined if nothing
 * fits.
 */
import type { EditionCode } from '@/core/config/types';
import type { BaseKind, FoundBase } from './bases';
import type { Answer } from './answers/types';

export interface FoundAnswer {
  answer: Answer;
  /** The values of the parameters in the path. */
  parameters: Record<string, string>;
}

/**
 * A malformed escape such as `%zz` makes `decodeURIComponent` throw; the text is then kept as it
 * came.
 */
function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** The values of a pattern's parameters; undefined when the path doesn't match. */
function matchPath(pattern: string, path: string): Record<string, string> | undefined {
  const expected = pattern.split('/');
  const given = path.split('/');
  if (expected.length !== given.length) return undefined;
  const parameters: Record<string, string> = {};
  for (const [index, part] of expected.entries()) {
    // Fixed parts ignore capitals, but a value keeps its own: `/Users/{id}` matches
    // `/users/Ab%20c` and gives `id` as `Ab c`.
    if (part.startsWith('{')) parameters[part.slice(1, -1)] = decode(given[index]);
    else if (part.toLowerCase() !== given[index].toLowerCase()) return undefined;
  }
  return parameters;
}

const keyOf = (edition: EditionCode | undefined, kind: BaseKind, verb: string) => `${edition ?? '*'} ${kind} ${verb}`;

/** Finds the answer for a path: by an exact match, then by a pattern. Capitals don't matter, as on the real servers. */
export class AnswerTable {
  private readonly exact = new Map<string, Answer>();
  private readonly patterns = new Map<string, Answer[]>();

  constructor(answers: readonly Answer[]) {
    for (const answer of answers) {
      const key = keyOf(answer.edition, answer.base, answer.verb);
      if (answer.path.includes('{')) {
        // Patterns that overlap aren't refused, unlike equal exact paths: the one listed first
        // wins.
        this.patterns.set(key, [...(this.patterns.get(key) ?? []), answer]);
        continue;
      }
      const path = `${key} ${answer.path.toLowerCase()}`;
      if (this.exact.has(path)) throw new Error(`Two answers for ${path}`);
      this.exact.set(path, answer);
    }
  }

  find({ edition, kind, rest }: FoundBase, verb: string): FoundAnswer | undefined {
    // The edition's own answers come first, patterns included, so an edition's pattern wins over
    // an exact path shared by all editions.
    for (const key of [keyOf(edition, kind, verb), keyOf(undefined, kind, verb)]) {
      const exact = this.exact.get(`${key} ${rest.toLowerCase()}`);
      if (exact) return { answer: exact, parameters: {} };
      for (const answer of this.patterns.get(key) ?? []) {
        const parameters = matchPath(answer.path, rest);
        if (parameters) return { answer, parameters };
      }
    }
    return undefined;
  }
}
