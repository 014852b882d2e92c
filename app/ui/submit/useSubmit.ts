import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { use, useState } from 'react';

import { type Answer, answered, getServerMessage } from '@/core/answers';
import { createDoubts, OFFLINE, orUnanswered } from '@/core/doubts';
import { cancelActionSheet, isConfirmed, showToast } from '@/core/GenericFunctions';
import { closeFront, closeScreen } from '@/core/navigation/ownPlace';
import type { ActionOf } from '@/core/navigation/routes';
import { type HeaderHost, useHeaderActions } from '@/core/navigation/useHeaderActions';
import { raiseRefreshFlag, type RefreshFlag } from '@/core/store/eventSlice';
import { showErrorToast } from '@/core/store/failureActions';
import { useCommonDispatch } from '@/core/store/hooks';
import { plainAction, ShownError } from '@/core/store/plainAction';
import { store } from '@/core/store/storeReference';
import { visitAccount } from '@/core/store/visitAccount';
import { ScreenLock, UNANSWERED, useLock } from './SubmitFrame';

/** The refresh flag of a list, or a function that loads something again. */
type Refreshed = RefreshFlag | ((isDone: boolean) => unknown);

export interface Submission<Value> {
  /** Names the submission in the log. */
  name: string;
  /**
   * Sends the data. A result of `undefined` is a failure; in a work of several steps, check each one with `answered`.
   */
  send: () => Promise<Value | undefined>;
  /** A question to confirm before sending. Its option is "Supprimer" by default. */
  confirm?: { title: string; option?: string };
  /** The toast for a success. */
  success?: string;
  /** The toast for a failure; by default the server's `Message`, else a general sentence. */
  failure?: string | ((error: unknown) => string | undefined);
  /** For a work of several steps, of which the later ones may be missing: the toast when no answer came. */
  unanswered?: string;
  /**
   * Called after a success, before the screen closes. After a change of account it isn't called: the screens of the new
   * account load their own data.
   */
  onDone?: (value: Value) => unknown;
  /** What to load again, also after a failure: the server may have done the work, or a part of it. */
  refreshes?: Refreshed | readonly Refreshed[];
  /**
   * For a request that creates a record. If no answer came, the next press asks before sending again, because a second
   * record could be created. Where one button creates different records, a text tells which.
   */
  creates?: boolean | string;
  /** For what the device saves itself while it has no network. Everything else that saves isn't even tried then. */
  worksOffline?: boolean;
  /** For a search or a choice, which stores no entry: without an answer too, the person reads `failure`. */
  savesNothing?: boolean;
  /** Closes the screen after a success, also below others that a notification or a call has laid over it. */
  closes?: boolean;
  /** For a switch or a star: the rest of the screen stays usable while it is sent. */
  isDiscreet?: boolean;
}

/**
 * Resolves with true after a success, and with false also when the press was ignored or not confirmed. Never rejects.
 */
export type Submit = <Value extends Answer>(submission: Submission<Value>) => Promise<boolean>;

/** The actions of the header's buttons, by name. An action that finds the input wrong simply doesn't call `submit`. */
export type HeaderSubmissions<Params, Submitter = Submit> = Partial<
  Record<ActionOf<Params>, (submit: Submitter) => unknown>
>;

const FAILURE = 'Une erreur est survenue. Veuillez réessayer.';
const OTHER_ACCOUNT = 'Vous avez changé de compte. Rien n’a été envoyé.';
const NO_HEADER = { route: {}, navigation: { setParams: () => undefined } };

/**
 * Sends what a person entered. A screen sends one thing at a time, under an overlay. A screen with header buttons
 * passes its properties and the buttons' actions; a row or a button passes nothing.
 */
export function useSubmit<Params extends object>(
  screen: HeaderHost<Params> = NO_HEADER,
  header: HeaderSubmissions<Params> = {},
): { submit: Submit; isSubmitting: boolean } {
  const dispatch = useCommonDispatch();
  const navigation = use(NavigationContext);
  const route = use(NavigationRouteContext);
  const screenLock = use(ScreenLock);
  const [ownLock, isSubmitting] = useLock();
  const [doubts] = useState(createDoubts);
  const isLocked = () => ownLock.isTaken() || screenLock?.isTaken();

  const submit: Submit = async (submission) => {
    const {
      name,
      send,
      success,
      failure,
      unanswered,
      onDone,
      refreshes = [],
      creates,
      worksOffline,
      savesNothing,
      closes,
      isDiscreet,
    } = submission;
    if (isLocked()) return false;
    // Nothing has left the phone: the next press needn't ask whether it arrived.
    if (!worksOffline && !savesNothing && !store.getState().globalStatus.hasInternetConnection) {
      void dispatch(showErrorToast(OFFLINE));
      return false;
    }
    const author = visitAccount();
    const created = `${name} ${creates}`;
    const confirm = (creates && doubts.getQuestion(created)) || submission.confirm;
    if (confirm && (!(await isConfirmed(confirm)) || isLocked())) return false;

    const locks = screenLock && !isDiscreet ? [ownLock, screenLock] : [ownLock];
    const describe = (error: unknown) =>
      (typeof failure === 'function' ? failure(error) : failure) ?? getServerMessage(error) ?? FAILURE;
    locks.forEach((lock) => lock.set(true, !savesNothing));
    const outcome = await dispatch(
      plainAction({ name, failure: savesNothing ? describe : orUnanswered(describe, unanswered) }, async () => {
        // While the question was open, the user may have chosen another account.
        if (!author.isCurrent()) throw new ShownError(OTHER_ACCOUNT);
        return answered(await send());
      }),
    );
    // Once the answer has come, the user needn't decide any more whether to wait for it.
    if (!isDiscreet) cancelActionSheet(UNANSWERED.title);
    doubts.note(created, outcome);
    for (const refreshed of [refreshes].flat()) {
      if (typeof refreshed === 'string') dispatch(raiseRefreshFlag(refreshed));
      else refreshed(outcome.ok);
    }
    if (outcome.ok) {
      if (success) showToast(success);
      // The data has reached the server: an error from here on must not make the person send it again.
      if (author.isCurrent()) await dispatch(plainAction({ name }, async () => void (await onDone?.(outcome.value))));
      if (closes && navigation) {
        if (navigation.isFocused()) closeFront({ navigation });
        else if (route) closeScreen({ navigation, route });
        // A screen that is closing still shows its buttons: it stays locked.
        if (!navigation.isFocused()) return true;
      }
    }
    locks.forEach((lock) => lock.set(false));
    return outcome.ok;
  };

  const actions = Object.entries<((submit: Submit) => unknown) | undefined>(header).map(([name, action]) => [
    name,
    () => isLocked() || action?.(submit),
  ]);
  useHeaderActions(screen, Object.fromEntries(actions) as Partial<Record<ActionOf<Params>, () => unknown>>);

  return { submit, isSubmitting };
}
