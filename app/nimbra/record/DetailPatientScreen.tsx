import { useEffect } from 'react';
import { Text, View } from 'react-native';

import type { ScreenProps } from '@/core/navigation/routes';
import { setPatientStatusRefresh } from '@/core/store/eventSlice';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { BlockScreenWithLoaderComponent } from '@/ui/frame/BlockScreenWithLoaderComponent';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { commonStyles } from '@/ui/styles/commonStyles';
import { middle } from '@/ui/styles/shared';
import { reloadOpenPatient } from '../patient/patientActions';
import { endPatientVisit, type PatientVisit } from '../patient/patientVisit';
import { usePatientVisit } from '../patient/useOpenPatient';
import { DetailPatientFABComponent } from './DetailPatientFABComponent';
import { RecordPanes } from './RecordPanes';
import { useDiscussionsBox } from './useDiscussionsBox';
import { useRecordHeader } from './useRecordHeader';
import { useRightsOnFile } from './useRightsOnFile';

const NO_RIGHTS = 'Vos droits sur ce dossier n’ont pas pu être chargés.';
const OUTDATED = 'Le dossier n’a pas pu être actualisé.';
const REFUSED = 'Vous n’avez plus accès à ce dossier.';

type Props = ScreenProps<'DetailPatient'>;

/** The record of the patient whom `openPatientRecord` has opened. */
export function DetailPatientScreen(props: Props) {
  const visit = usePatientVisit();
  if (visit) return <Record {...props} visit={visit} />;
  return (
    <View style={[commonStyles.container, middle]}>
      <Text>Une erreur est survenue</Text>
    </View>
  );
}

function Record({ route, navigation, visit }: Props & { visit: PatientVisit }) {
  const dispatch = useCommonDispatch();
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);
  const isOpen = useCommonSelector(({ patient }) => patient.visitId === visit.id);
  // For a patient who isn't fully loaded yet, his card says so itself.
  const unread = useCommonSelector(({ patient }) => (patient.patientData?.isOutline ? null : patient.unread));
  const isRedirecting = useCommonSelector(({ notification }) => notification.isLoadingForRedirection);
  const rights = useRightsOnFile();
  useRecordHeader({ route, navigation }, visit, isOpen);
  useDiscussionsBox(visit, isOpen);

  useEffect(
    () => navigation.addListener('focus', () => dispatch(setPatientStatusRefresh(true))),
    [dispatch, navigation],
  );
  // The record opens with the data of the list or the device, which may be old, and loads the patient again. If that
  // fails, the user is told only when these data are too few to work with.
  useEffect(() => {
    if (isOnline) void dispatch(reloadOpenPatient(visit.patient.Id, visit.patient.isOutline ? undefined : ''));
  }, [dispatch, isOnline, visit]);
  // The visit ends as soon as the route is removed. The component unmounts only later, after the screen has closed.
  useEffect(
    () => navigation.addListener('beforeRemove', () => dispatch(endPatientVisit(visit))),
    [dispatch, navigation, visit],
  );

  const hasNoRights = rights.status === 'failed';
  const isRefused = unread === 'refused';
  const retry = () => {
    rights.reload();
    void dispatch(reloadOpenPatient(visit.patient.Id, ''));
  };
  const isWaiting = isOpen && rights.status === 'loading' && rights.value === undefined;
  return (
    <View style={commonStyles.container}>
      {isOnline && (hasNoRights || unread) && (
        <RetryNotice
          text={isRefused ? REFUSED : hasNoRights ? NO_RIGHTS : OUTDATED}
          onRetry={isRefused ? undefined : retry}
        />
      )}
      <RecordPanes />
      <DetailPatientFABComponent />
      <BlockScreenWithLoaderComponent isLoading={isWaiting || isRedirecting} />
    </View>
  );
}
