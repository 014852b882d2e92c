import { type Id } from '@/core/ids';
import { createLatest, type Latest } from '@/core/latest';

/** One visit to a conversation, from the tap that opens it to the moment it is left. */
export interface Opening {
  /** None while the conversation exists on this device only. */
  idConversation: Id | null;
  /** The same conversation in another inbox, or a mail of the same number, has another one. */
  key: string;
  /** The whole conversation is on its way. */
  isLoading: boolean;
  /** It changed on the server meanwhile. */
  isOutdated: boolean;
  /**
   * Gives the answer in `value`; null when the visit is over or the same thing was asked anew, and then a failure is
   * nobody's either.
   */
  ask: <Answer>(what: string, question: Promise<Answer>) => Promise<{ value: Answer } | null>;
  end: () => void;
}

let current: Opening | null = null;

export const getOpening = (): Opening | null => current;

/** Ends the visit before: whatever is still to come for it is dropped. */
export function beginOpening(idConversation: Id | null, key: string): Opening {
  current?.end();
  const questions = new Map<string, Latest>();
  const opening: Opening = {
    idConversation,
    key,
    isLoading: false,
    isOutdated: false,
    ask: (what, question) => {
      const latest = questions.get(what) ?? createLatest();
      questions.set(what, latest);
      return latest(question);
    },
    end: () => {
      for (const latest of questions.values()) latest.end();
    },
  };
  current = opening;
  return opening;
}

/** False when another visit has taken its place: then there is nothing to clear. */
export function endOpening(opening: Opening | null): boolean {
  if (!opening || opening !== current) return false;
  opening.end();
  current = null;
  return true;
}
