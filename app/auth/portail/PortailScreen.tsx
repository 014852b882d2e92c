import { useEffect } from 'react';
import { View } from 'react-native';

import { RecherchePatientBox } from '@/annuaire/fileActive/RecherchePatientBox';
import { isVorne } from '@/core/config/featureSwitchboard';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { HomeMainTabs } from '@/messagerie/home/HomeMainTabs';
import { startWaitingTeleconsultation } from '@/messagerie/visio/teleconsultationLinks';
import { useAcceptedCall } from '@/messagerie/visio/useAcceptedCall';
import { fill } from '@/ui/styles/shared';
import { loadWidgetList } from './portailActions';
import { Offline } from './PortailNotices';
import { WidgetGrid } from './WidgetGrid';
import { WidgetPage } from './WidgetPage';

/**
 * Shows the region's web services. It is mounted from the login on, so it also starts the calls that waited for one.
 */
export function PortailScreen() {
  const dispatch = useCommonDispatch();
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);

  useEffect(() => {
    if (isOnline) void dispatch(loadWidgetList());
  }, [dispatch, isOnline]);
  useAcceptedCall();
  useEffect(() => void dispatch(startWaitingTeleconsultation()), [dispatch]);

  return (
    <View style={fill}>
      {isOnline && <RecherchePatientBox />}
      <View style={fill}>{!isOnline ? <Offline /> : isVorne ? <WidgetPage /> : <WidgetGrid />}</View>
      <HomeMainTabs />
    </View>
  );
}
