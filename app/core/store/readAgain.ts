import { isDenied } from '../answers';
import { ShownError } from './plainAction';
import { visitAccount } from './visitAccount';

const UNREADABLE = 'Rien n’a été enregistré, car les dernières données n’ont pas pu être chargées. Veuillez réessayer.';
const GONE = 'Rien n’a été enregistré, car ces données ont été supprimées ou ne vous sont plus accessibles.';
const OTHER_ACCOUNT = 'Vous avez changé de compte. Rien n’a été enregistré.';

/**
 * Reads a record just before a changed copy of it is sent. The platform takes whole records: an old copy would undo
 * what colleagues have changed. Without the newest record it throws, so that nothing is sent.
 */
export async function readAgain<Stored>(read: () => Promise<Stored | null | undefined>): Promise<Stored> {
  const author = visitAccount();
  const stored = await read().catch((cause: unknown) => {
    throw new ShownError(isDenied(cause) ? GONE : UNREADABLE, { cause });
  });
  if (!author.isCurrent()) throw new ShownError(OTHER_ACCOUNT);
  if (!stored) throw new ShownError(GONE);
  return stored;
}
