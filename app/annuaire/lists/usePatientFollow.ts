import { useRef, useState } from 'react';

import { checkPatientInList } from '@/core/helpers/patients';
import type { Id } from '@/core/ids';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { updateActeurPatient } from './acteurPatientActions';

/** Whether the account follows the patient. A change is shown at once, and taken back if the server refuses. */
export function usePatientFollow(ippr: Id) {
  const dispatch = useCommonDispatch();
  const suivis = useCommonSelector(({ professionnels }) => professionnels.listeActeurPatient);
  /** The change that was asked for. It counts until the list of followed patients is loaded again. */
  const [asked, setAsked] = useState<{ suivis: typeof suivis; isFollowed: boolean } | null>(null);
  const isFollowed = asked?.suivis === suivis && asked ? asked.isFollowed : checkPatientInList(ippr, suivis);

  const isUnderWay = useRef(false);

  const toggle = async () => {
    // While a request runs, a second tap is ignored: it would repeat the first change but show the opposite.
    if (isUnderWay.current) return;
    isUnderWay.current = true;
    setAsked({ suivis, isFollowed: !isFollowed });
    const isDone = await dispatch(updateActeurPatient(ippr));
    isUnderWay.current = false;
    if (!isDone) setAsked(null);
  };

  return { isFollowed, toggle };
}
