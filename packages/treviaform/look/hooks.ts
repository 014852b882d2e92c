import { useEffect, useRef, useSyncExternalStore } from 'react';

import type { Observable } from '../base/observable';
import { TreviaTranslator } from '../base/TreviaTranslator';
import { styleSheet } from './styles';

export const useObservable = <Value>(observable: Observable<Value>): Value =>
  useSyncExternalStore(observable.listen, observable.getValue);

export const useStyles = () => useObservable(styleSheet);

export const useTranslate = () => useObservable(TreviaTranslator.translate);

/** Waits for a request, and drops its result when a newer one has started or the component is unmounted. */
export function useNewest() {
  const newest = useRef(0);
  useEffect(() => () => void (newest.current += 1), []);

  return <Answer>(
    question: Promise<Answer>,
    onAnswer: (answer: Answer) => void,
    onFailure: (error: unknown) => void,
  ) => {
    newest.current += 1;
    const own = newest.current;
    question.then(
      (answer) => own === newest.current && onAnswer(answer),
      (error: unknown) => own === newest.current && onFailure(error),
    );
  };
}
