import { useState } from 'react';

import type { Answer } from '@/core/answers';
import { type Submission, useSubmit } from './useSubmit';

/** Sends a changed copy with `submit`. Resolves with true when the server accepted it. */
export type SendValue<Value> = <Result extends Answer>(next: Value, submission: Submission<Result>) => Promise<boolean>;

/**
 * For a record whose switches, stars or bells are sent at once. Gives the value being sent, else the one
 * that the server last accepted, until `held` changes. Presses during a request are ignored; after a failure
 * the former value is back.
 */
export function useSentValue<Value extends object>(held: Value): [Value, SendValue<Value>] {
  const { submit } = useSubmit();
  const [known, setKnown] = useState({ held, value: held });
  const [pending, setPending] = useState<Value>();
  if (known.held !== held) setKnown({ held, value: held });

  const sendValue: SendValue<Value> = (next, submission) =>
    submit({
      isDiscreet: true,
      ...submission,
      send: () => {
        setPending(next);
        return submission
          .send()
          .then((result) => {
            if (result !== undefined) setKnown((last) => ({ ...last, value: next }));
            return result;
          })
          .finally(() => setPending(undefined));
      },
    });

  return [pending ?? known.value, sendValue];
}
