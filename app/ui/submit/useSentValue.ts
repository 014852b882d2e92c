import { useState } from 'react';

import type { Answer } from '@/core/answers';
import { type Submission, useSubmit } from './useSubmit';

/** Shows changes and sends them with `submit`. Resolves with true when the server accepted them. */
export type SendValue<Value> = <Result extends Answer>(
  changes: Partial<Value>,
  submission: Submission<Result>,
) => Promise<boolean>;

/**
 * For a record whose switches, stars or bells are sent at once. Returns the record to show: with the changes that are
 * being sent and, until `held` changes, those that the server has accepted. Presses during a request are ignored; after
 * a failure the former value is back. If the server takes the whole record, `send` reads it with `readAgain`.
 */
export function useSentValue<Value extends object>(held: Value): [Value, SendValue<Value>] {
  const { submit } = useSubmit();
  const [known, setKnown] = useState({ held, value: held });
  const [pending, setPending] = useState<Partial<Value>>();
  if (known.held !== held) setKnown({ held, value: held });

  const sendValue: SendValue<Value> = (changes, submission) =>
    submit({
      isDiscreet: true,
      ...submission,
      send: () => {
        setPending(changes);
        return submission
          .send()
          .then((result) => {
            if (result !== undefined) setKnown((last) => ({ ...last, value: { ...last.value, ...changes } }));
            return result;
          })
          .finally(() => setPending(undefined));
      },
    });

  return [{ ...known.value, ...pending }, sendValue];
}
