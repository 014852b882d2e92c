import { Text } from 'react-native';

import { useCommonSelector } from '@/core/store/hooks';
import { ListeConversations } from '@/messagerie/inbox/ListeConversations';
import { OfflineComponent } from '@/ui/frame/OfflineComponent';
import { commonStyles } from '@/ui/styles/commonStyles';
import { usePatientVisit } from '../patient/useOpenPatient';
import { useIsBoxOf } from './useDiscussionsBox';

/** The conversations about the open patient. */
export function DiscussionsComponent() {
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);
  const isOwnBox = useIsBoxOf(usePatientVisit());

  if (!isOnline) return <OfflineComponent />;
  return (
    <>
      <Text role="heading" style={commonStyles.textTitle}>
        Tous les messages centrés patient
      </Text>
      {isOwnBox && <ListeConversations triDateDerniereActivite={false} />}
    </>
  );
}
