import type { UnknownAction } from '@reduxjs/toolkit';
import { createContext, use, useEffect, useEffectEvent, useState } from 'react';

import { type Answer, answered } from '@/core/answers';
import type { Id } from '@/core/ids';
import { lowerRefreshFlag, type RefreshFlag } from '@/core/store/eventSlice';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { plainAction } from '@/core/store/plainAction';
import { store } from '@/core/store/storeReference';
import { createVisit, type Visit } from '@/core/visit';
import type { RootState } from '@/shell/store/RootState';
import type { ListStatus } from '../list/ListState';

export interface LoadSettings<Value> {
  /** Stands in the log beside a failure. */
  name: string;
  /** Only asks: it writes nowhere, as its answer may come too late. Resolving nothing is a failure. */
  ask: () => Promise<Value | undefined>;
  /** The action that puts the answer into a slice. Without one, read `value`. */
  storeWith?: (value: Value) => UnknownAction;
  /** What `ask` depends on, besides the account acted for. When it changes, `value` is forgotten and asked anew. */
  subject?: Id | null;
  /** Raising this flag loads again; the hook lowers it. */
  refreshOn?: RefreshFlag;
  /** The toast of a failure. Without it only a failed reload has one. */
  failure?: string;
  /** No toast: nobody is looking. */
  isQuiet?: boolean;
  /** `ask` has an answer without network too, and is asked again whenever the network comes or goes. */
  worksOffline?: boolean;
  /** A person types into the answer: the network's return doesn't replace it. `reload` still does. */
  isEdited?: boolean;
  /** Nothing is asked while this is false. */
  isEnabled?: boolean;
  /** Nothing is asked, kept or reported once this visit is over. */
  visit?: Visit;
}

export interface Load<Value = unknown> {
  /** The last answer; it outlives a failed reload. */
  value: Value | undefined;
  /** Of the last request. */
  status: ListStatus;
  /** The load waits for the network. */
  isOffline: boolean;
  reload: () => void;
}

interface Result<Value> {
  topic: string;
  question: string;
  value: Value | undefined;
  status: ListStatus;
}

/** True around what is mounted without being offered: its loads raise no toast. */
export const QuietLoads = createContext(false);

const RELOAD_FAILURE = 'Les données n’ont pas pu être actualisées.';

const getAccount = ({ userConnectionInfos }: RootState) => String(userConnectionInfos.idTechPsIdentifie);

/** Loads what a pane, a list or a screen shows. Only the answer to the newest question counts. */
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

  const getToast = useEffectEvent(() =>
    isQuiet || isUnseen ? undefined : (failure ?? (value === undefined ? undefined : RELOAD_FAILURE)),
  );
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
  const readSubject = useEffectEvent(() => `${getAccount(store.getState())} ${visit?.isCurrent()}`);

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

/** Counts the reloads. A flag that is raised already is served by the first load. */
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
