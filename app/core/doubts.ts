import { isUnanswered } from './answers';
import type { Outcome } from './store/plainAction';

const UNANSWERED = 'Le serveur n’a pas répondu. Votre saisie est peut-être déjà enregistrée.';
/** What the person reads when he sends something without network. */
export const OFFLINE = 'Vous êtes hors-connexion : rien n’a été envoyé.';
const SENDING_AGAIN = { title: 'Renvoyer peut créer un doublon.', option: 'Renvoyer' };

/** Makes the message of a failure. If no answer came, it says that the entry may have arrived. */
export const orUnanswered =
  <Message>(describe: (error: unknown) => Message, unanswered = UNANSWERED) =>
  (error: unknown): Message | string =>
    isUnanswered(error) ? unanswered : describe(error);

/** Remembers the creations that may have reached the server without an answer. */
export function createDoubts() {
  const names = new Set<string>();
  return {
    /** The question to confirm before something is created that may exist already. */
    getQuestion: (name: string) => (names.has(name) ? SENDING_AGAIN : undefined),
    /** A success ends the doubt. A refusal doesn't: an earlier try may have arrived. */
    note(name: string, outcome: Outcome<unknown>): void {
      if (outcome.ok) names.delete(name);
      else if (isUnanswered(outcome.error)) names.add(name);
    },
  };
}
