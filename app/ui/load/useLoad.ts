import type { UnknownAction } from '@reduxjs/toolkit';
import { createContext, use, useEffect, useEffectEvent, useState } from 'react';

import { type Answer, answered } from '@/core/answers';
import type { Id } from '@/core/ids';
import { currentAccount, getAccount } from '@/core/store/currentAccount';
import { lowerRefreshFlag, type RefreshFlag } from '@/core/store/eventSlice';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { plainAction } from '@/core/store/plainAction';
import { store } from '@/core/store/storeReference';
import { createVisit, type Visit } from '@/core/visit';
import type { ListStatus } from '../list/ListState';

export interface LoadSettings<Value> {
  /** Names the load in the log. */
  name: string;
  /**
   * Asks the server, and must store nothing itself: the answer may come too late. An answer of
   * `undefined` is a failure.
   */
  ask: () => Promise<Value | undefined>;
  /** Makes the action that stores the answer in a slice. Without it the caller reads `value`. */
  storeWith?: (value: Value) => UnknownAction;
  /**
   * The identifier on which `ask` depends, besides the current account. When it changes, `value` is
   * dropped and loaded again.
   */
  subject?: Id | null;
  /** The load runs again when this flag is raised; the hook then lowers it. */
  refreshOn?: RefreshFlag;
  /** The toast for a failure. Without it only a failed reload shows one. */
  failure?: string;
  /** Shows no toast, for content that nobody is looking at. */
  isQuiet?: boolean;
  /** `ask` can answer without network. It is called again whenever the network comes or goes. */
  worksOffline?: boolean;
  /** Somebody edits the answer: it isn't loaded again when the network returns, only by `reload`. */
  isEdited?: boolean;
  /** While this is false nothing is loaded. */
  isEnabled?: boolean;
  /** Once this visit is over, nothing is loaded, stored or reported. */
  visit?: Visit;
}

export interface Load<Value = unknown> {
  /** The last answer. A failed reload keeps it. */
  value: Value | undefined;
  /** The state of the last request. */
  status: ListStatus;
  /** True while the load waits for the network. */
  isOffline: boolean;
  reload: () => void;
}

interface Result<Value> {
  topic: string;
  question: string;
  value: Value | undefined;
  status: ListStatus;
}

/** True around content that is mounted but not offered to the user: its loads show no toast. */
export const QuietLoads = createContext(false);

const RELOAD_FAILURE = 'Les données n’ont pas pu être actualisées.';

/** Loads what a pane, a list or a screen shows. Only the answer to the newest request is kept. */
export function useLoad<Value extends Answer>(settings: LoadSettings<Value>): Load<Value> {
  const {
    name,
    ask,
    storeWith,
    subject,
    refreshOn,
    failure,
    isQuiet,
    worksOffline,
    isEnabled = true,
    visit,
  } = settings;
  const dispatch = useCommonDispatch();
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);
  const account = useCommonSelector(getAccount);
  const isUnseen = use(QuietLoads);
  const [turn, reload] = useTurn(refreshOn);
  const [result, setResult] = useState<Result<Value>>();

  const topic = `${account} ${subject}`;
  const question = `${topic} ${turn} ${isOnline}`;
  const value = result?.topic === topic ? result.value : undefined;
  const isOffline = !isOnline && !worksOffline;
  const isKept = settings.isEdited && result?.status === 'ready' && result.question.startsWith(`${topic} ${turn} `);
  const shouldAsk = isEnabled && !isOffline && !isKept;

  const getToast = useEffectEvent(() => {
    // After a failed save the list is loaded again. If that fails too, the message about the save must stay.
    if (isQuiet || isUnseen || store.getState().event.toastErrorMessage) return undefined;
    return failure ?? (value === undefined ? undefined : RELOAD_FAILURE);
  });
  const load = useEffectEvent((asking: Visit) => {
    if (visit?.isCurrent() === false) return;
    void dispatch(
      plainAction({ name, failure: () => getToast() }, async () => {
        const answer = await asking.ask(name, ask().then(answered));
        if (!answer) return;
        if (storeWith) dispatch(storeWith(answer.value));
        setResult({ topic, question, value: answer.value, status: 'ready' });
      }),
    ).then(({ ok }) => {
      if (!ok && asking.isCurrent()) setResult({ topic, question, value, status: 'failed' });
    });
  });
  const readSubject = useEffectEvent(() => `${currentAccount()} ${visit?.isCurrent()}`);

  useEffect(() => {
    if (!shouldAsk) return undefined;
    const asking = createVisit(() => readSubject());
    load(asking);
    return asking.end;
  }, [question, shouldAsk]);

  return {
    value,
    status: result && (isKept || result.question === question) ? result.status : 'loading',
    isOffline,
    reload,
  };
}

/** Counts the reloads. If the flag is already raised at the start, the first load serves it. */
function useTurn(flag: RefreshFlag | undefined): [number, () => void] {
  const dispatch = useCommonDispatch();
  const isRaised = useCommonSelector(({ event }) => flag !== undefined && event[flag]);
  const [wasRaised, setWasRaised] = useState(isRaised);
  const [turn, setTurn] = useState(0);

  if (isRaised !== wasRaised) {
    setWasRaised(isRaised);
    if (isRaised) setTurn(turn + 1);
  }
  useEffect(() => {
    if (flag && isRaised) dispatch(lowerRefreshFlag(flag));
  }, [dispatch, flag, isRaised, turn]);

  return [turn, () => setTurn((last) => last + 1)];
}
