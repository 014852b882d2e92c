import { NavigationContext } from '@react-navigation/native';
import { use } from 'react';

import { type Answer, answered, getServerMessage } from '@/core/answers';
import { showActionSheet, showToast } from '@/core/GenericFunctions';
import type { ActionOf } from '@/core/navigation/routes';
import { type HeaderHost, useHeaderActions } from '@/core/navigation/useHeaderActions';
import { useCommonDispatch } from '@/core/store/hooks';
import { plainAction } from '@/core/store/plainAction';
import { ScreenLock, useLock } from './SubmitFrame';

export interface Submission<Value> {
  /** Stands in the log beside a failure. */
  name: string;
  /** Resolving nothing is a failure. In a work of several steps, `answered` says so of one step. */
  send: () => Promise<Value | undefined>;
  /** Asked first, on the confirmation sheet; the option is "Supprimer" unless given. */
  confirm?: { title: string; option?: string };
  /** The toast after the answer. */
  success?: string;
  /** The toast of a failure. Without it: the server's `Message`, else a general sentence. */
  failure?: string | ((error: unknown) => string | undefined);
  /** After a success, before the screen closes: store the answer, raise a refresh flag. */
  onDone?: (value: Value) => unknown;
  /** A success goes back, if the screen is still in front. */
  closes?: boolean;
  /** For a switch or a star: no overlay, and the rest of the screen stays in use. */
  isDiscreet?: boolean;
}

/** Resolves whether it succeeded: false too for a press that was ignored or not confirmed. It never rejects. */
export type Submit = <Value extends Answer>(submission: Submission<Value>) => Promise<boolean>;

/** What the header's buttons do, by their published names. One that finds its input wrong just doesn't submit. */
export type HeaderSubmissions<Params, Submitter = Submit> = Partial<
  Record<ActionOf<Params>, (submit: Submitter) => unknown>
>;

const FAILURE = 'Une erreur est survenue. Veuillez réessayer.';
const NO_HEADER = { route: {}, navigation: { setParams: () => undefined } };

const isConfirmed = ({ title, option = 'Supprimer' }: { title: string; option?: string }) =>
  new Promise<boolean>((resolve) =>
    showActionSheet(
      option,
      title,
      () => resolve(true),
      () => resolve(false),
    ),
  );

/**
 * Sends what a person entered, one thing at a time for the whole screen, under the blocking overlay.
 * A screen with header buttons gives its properties and their actions; a row or a button gives nothing.
 */
export function useSubmit<Params extends object>(
  screen: HeaderHost<Params> = NO_HEADER,
  header: HeaderSubmissions<Params> = {},
): { submit: Submit; isSubmitting: boolean } {
  const dispatch = useCommonDispatch();
  const navigation = use(NavigationContext);
  const screenLock = use(ScreenLock);
  const [ownLock, isSubmitting] = useLock();
  const isLocked = () => ownLock.isTaken() || screenLock?.isTaken();

  const submit: Submit = async ({ name, send, confirm, success, failure, onDone, closes, isDiscreet }) => {
    if (isLocked()) return false;
    if (confirm && (!(await isConfirmed(confirm)) || isLocked())) return false;

    const locks = screenLock && !isDiscreet ? [ownLock, screenLock] : [ownLock];
    const describe = (error: unknown) =>
      (typeof failure === 'function' ? failure(error) : failure) ?? getServerMessage(error) ?? FAILURE;
    locks.forEach((lock) => lock.set(true));
    const outcome = await dispatch(plainAction({ name, failure: describe }, async () => answered(await send())));
    if (outcome.ok) {
      if (success) showToast(success);
      // The server has the data: what goes wrong from here on must not invite a second sending.
      await dispatch(plainAction({ name }, async () => void (await onDone?.(outcome.value))));
      if (closes && navigation?.isFocused()) {
        navigation.goBack();
        // A screen that slides away still has its buttons: it stays locked.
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
