import { useState } from 'react';

import type { Answer } from '@/core/answers';
import { type Submission, useSubmit } from './useSubmit';

/** Sends a changed copy, in the way of `submit`; resolves whether the server took it. */
export type SendValue<Value> = <Result extends Answer>(next: Value, submission: Submission<Result>) => Promise<boolean>;

/**
 * For a record whose switches, stars or bells are sent at once. It gives what is being sent, else what the server
 * took last, until a newer `held` is read. Presses during a request are ignored; a failure shows the former value.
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
