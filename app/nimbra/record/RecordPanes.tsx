import { useEffect, useState } from 'react';
import { shallowEqual } from 'react-redux';

import { setResetPatientFile } from '@/core/store/eventSlice';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { KeptTabs } from '@/ui/tabs/KeptTabs';
import { useRights } from '../user/rights';
import { getRecordTabs } from './recordTabs';

/** The record's tab bar with all its panes. */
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

/**
 * The name of the selected tab. A name is kept, because tabs come and go with the rights; an
 * empty one means the first tab.
 */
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
