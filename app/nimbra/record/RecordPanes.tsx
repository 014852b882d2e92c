import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';

import { setResetPatientFile } from '@/core/store/eventSlice';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Fallback } from '@/ui/frame/Fallback';
import { ListState } from '@/ui/list/ListState';
import { QuietLoads } from '@/ui/load/useLoad';
import { fill } from '@/ui/styles/shared';
import { TabMenuComponent } from '@/ui/tabs/TabMenuComponent';
import { useRights } from '../user/rights';
import { getRecordTabs } from './recordTabs';

/** The tab bar and every pane. Hidden panes stay mounted: changing tab loads nothing and loses nothing. */
export function RecordPanes() {
  const can = useRights();
  const [tabs] = useState(() => getRecordTabs().filter(({ isOn }) => isOn));
  const counts = useCommonSelector(({ patient }) => tabs.map(({ count }) => count?.(patient)), shallowEqual);
  const [selected, select] = useSelectedTab();

  const offered = tabs.flatMap(({ name, icon, isAllowed }, position) =>
    !isAllowed || isAllowed(can) ? { name, icon, quantity: counts[position] } : [],
  );
  const names = offered.map(({ name }) => name);
  const index = Math.max(0, names.indexOf(selected));

  return (
    <>
      {offered.length > 1 && <TabMenuComponent tabsList={offered} index={index} setIndex={(to) => select(names[to])} />}
      {tabs.map(({ name, Pane }) => (
        <View key={name} role="tabpanel" aria-label={name} style={name === names[index] ? fill : styles.hidden}>
          <QuietLoads value={!names.includes(name)}>
            <Fallback fallback={<ListState status="failed" texts={{ failed: 'Une erreur est survenue' }} />}>
              <Pane />
            </Fallback>
          </QuietLoads>
        </View>
      ))}
    </>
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

const styles = StyleSheet.create({ hidden: { display: 'none' } });
