import { useRef, useState } from 'react';

import { checkPatientInList } from '@/core/helpers/patients';
import type { Id } from '@/core/ids';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { updateActeurPatient } from './acteurPatientActions';

/** Whether the account follows the patient; it turns over at once, and back when the server refuses. */
export function usePatientFollow(ippr: Id) {
  const dispatch = useCommonDispatch();
  const suivis = useCommonSelector(({ professionnels }) => professionnels.listeActeurPatient);
  /** What was asked, until the list it was asked on is replaced. */
  const [asked, setAsked] = useState<{ suivis: typeof suivis; isFollowed: boolean } | null>(null);
  const isFollowed = asked?.suivis === suivis && asked ? asked.isFollowed : checkPatientInList(ippr, suivis);

  const isUnderWay = useRef(false);

  const toggle = async () => {
    // Until the new list has come, a second tap would repeat the change while showing its opposite.
    if (isUnderWay.current) return;
    isUnderWay.current = true;
    setAsked({ suivis, isFollowed: !isFollowed });
    const isDone = await dispatch(updateActeurPatient(ippr));
    isUnderWay.current = false;
    if (!isDone) setAsked(null);
  };

  return { isFollowed, toggle };
}
