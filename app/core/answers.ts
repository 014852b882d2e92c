import { isAxiosError } from 'axios';

/** What an action's work may return. `void` is excluded: `answered` takes an empty answer for a failure. */
export type Answer = NonNullable<unknown> | null;

/** Some services report a failure by resolving with nothing: this turns an empty answer into an error. */
export function answered<Value>(value: Value | undefined): Value {
  if (value === undefined) throw new Error('The service gave no answer.');
  return value;
}

/** Reads a list. The servers may leave out an empty one; anything else in its place is a failure. */
export function readList<Element>(answer: Element[] | null | undefined): Element[] {
  if (answer && !Array.isArray(answer)) throw new Error('The answer is no list.');
  return answer || [];
}

/**
 * Checks a record of lists. The servers may leave out empty ones, but a record that holds only lists of other names would
 * read as if there were none.
 */
export function requireLists<Answer extends object | null | undefined>(answer: Answer, ...names: string[]): Answer {
  const entries = Object.entries(answer ?? {});
  const isKnown = entries.some(([name]) => names.includes(name));
  if (!isKnown && entries.some(([, value]) => Array.isArray(value)))
    throw new Error(`The answer lacks ${names.join()}.`);
  return answer;
}

/** Completes records in place: the servers may leave out numbers that are 0, or write numbers as texts. */
export function completeNumbers<Name extends string>(
  records: readonly (Partial<Record<Name, unknown>> | null | undefined)[] | null | undefined,
  ...names: Name[]
): void {
  for (const record of records ?? []) {
    for (const name of names) {
      const number = Number(record?.[name] ?? 0);
      // What is no number may be a name for one.
      if (record && !Number.isNaN(number)) record[name] = number;
    }
  }
}

interface Refusal {
  /** The messaging client's error holds a text here, beside its own status. */
  response?: Refusal | string;
  status?: number;
  data?: { Message?: unknown } | null;
}

function findRefusal(error: unknown): Refusal | null | undefined {
  const refusal = error as Refusal | null | undefined;
  const response = refusal?.response;
  return response && typeof response === 'object' ? response : refusal;
}

/** The HTTP status of a refusal, from the client's error or from its response. */
export function statusOf(error: unknown): number | undefined {
  return findRefusal(error)?.status;
}

/** Whether the server refuses somebody a record, or no longer has it for him. */
export const isDenied = (error: unknown): boolean => [403, 404].includes(statusOf(error) ?? 0);

/** The statuses with which a gateway says that the server behind it didn't answer. */
const GATEWAY_STATUSES: (number | undefined)[] = [502, 504];

/**
 * Whether nobody knows if the server has done the work: it sent no answer, or a gateway answered in its place. Some
 * services reject with `undefined` then.
 */
export function isUnanswered(error: unknown): boolean {
  return error === undefined || (isAxiosError(error) && !error.response) || GATEWAY_STATUSES.includes(statusOf(error));
}

/** The French text of the coordination platform's refusal, from the client's error or from its response. */
export function getServerMessage(error: unknown): string | undefined {
  const message = findRefusal(error)?.data?.Message;
  return typeof message === 'string' && message.trim() ? message : undefined;
}

/** Makes the message of a failure: the server's own reason if it gives one, else this text. */
export const serverMessageOr =
  (text: string) =>
  (error: unknown): string =>
    getServerMessage(error) ?? text;
