import { useEffect, useState } from 'react';
import { shallowEqual } from 'react-redux';

import { setResetPatientFile } from '@/core/store/eventSlice';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { KeptTabs } from '@/ui/tabs/KeptTabs';
import { useRights } from '../user/rights';
import { getRecordTabs } from './recordTabs';

/** The tab bar and every pane. */
export function RecordPanes() {
  const can = useRights();
  const [tabs] = useState(() => getRecordTabs().filter(({ isOn }) => isOn));
  const counts = useCommonSelector(({ patient }) => tabs.map(({ count }) => count?.(patient)), shallowEqual);
  const [selected, select] = useSelectedTab();

  return (
    <KeptTabs
      tabs={tabs.map(({ name, icon, Pane, isAllowed }, position) => ({
        name,
        icon,
        quantity: counts[position],
        content: <Pane />,
        isWithheld: isAllowed?.(can) === false,
      }))}
      selected={selected}
      onSelect={select}
    />
  );
}

/** By name, as tabs come and go with the rights; an empty name stands for the first. */
function useSelectedTab(): [string, (name: string) => void] {
  const dispatch = useCommonDispatch();
  const shouldReset = useCommonSelector(({ event }) => event.resetPatientFile);
  const [selected, setSelected] = useState('');

  if (shouldReset && selected) setSelected('');
  useEffect(() => {
    if (shouldReset) dispatch(setResetPatientFile(false));
  }, [dispatch, shouldReset]);

  return [selected, setSelected];
}
