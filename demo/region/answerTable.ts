import type { EditionCode } from '@/core/config/types';
import type { BaseKind, FoundBase } from './bases';
import type { Answer } from './answers/types';

export interface FoundAnswer {
  answer: Answer;
  /** Values of the path's braces. */
  parameters: Record<string, string>;
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** Values of the pattern's braces, or nothing when the path is another one. */
function matchPath(pattern: string, path: string): Record<string, string> | undefined {
  const expected = pattern.split('/');
  const given = path.split('/');
  if (expected.length !== given.length) return undefined;
  const parameters: Record<string, string> = {};
  for (const [index, part] of expected.entries()) {
    if (part.startsWith('{')) parameters[part.slice(1, -1)] = decode(given[index]);
    else if (part.toLowerCase() !== given[index].toLowerCase()) return undefined;
  }
  return parameters;
}

const keyOf = (edition: EditionCode | undefined, kind: BaseKind, verb: string) => `${edition ?? '*'} ${kind} ${verb}`;

/** Finds answers by their exact path, then by their pattern. Servers don't mind the case of letters. */
export class AnswerTable {
  private readonly exact = new Map<string, Answer>();
  private readonly patterns = new Map<string, Answer[]>();

  constructor(answers: readonly Answer[]) {
    for (const answer of answers) {
      const key = keyOf(answer.edition, answer.base, answer.verb);
      if (answer.path.includes('{')) {
        this.patterns.set(key, [...(this.patterns.get(key) ?? []), answer]);
        continue;
      }
      const path = `${key} ${answer.path.toLowerCase()}`;
      if (this.exact.has(path)) throw new Error(`Two answers for ${path}`);
      this.exact.set(path, answer);
    }
  }

  find({ edition, kind, rest }: FoundBase, verb: string): FoundAnswer | undefined {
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
