/*
 * Shows one agenda event and lets the user edit it, reactivate it after a cancellation or reopen
 * it after a closure. The event id from the route drives a single load, whose result feeds the
 * details, the masking and the header's edit action alike. Editing checks the rights first and the
 * state of the event second, then hands the loaded event to the edit screen. Reactivating and
 * reopening share one helper, so both submit with the same agenda refreshes.
 */
import { ScrollView, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { showToast } from '@/core/GenericFunctions';
import { isSameId } from '@/core/ids';
import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonSelector } from '@/core/store/hooks';
import { BlockScreenWithLoaderComponent } from '@/ui/frame/BlockScreenWithLoaderComponent';
import { Loaded } from '@/ui/load/Loaded';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { useSubmit } from '@/ui/submit/useSubmit';
import { EventService } from '../services/EventService';
import type { Evenement } from '../services/EventService.types';
import { useRights } from '../user/rights';
import { agendaStyles } from './agendaStyles';
import { ButtonBar } from './ButtonBar';
import { isMasked, NO_RIGHT } from './calendar.rules';
import { CHANGED_AGENDA } from './changedAgenda';
import { EventDetails } from './EventDetails';
import { loadEventDetail } from './loadEventDetail';

const service = new EventService();

/**
 * Returns the message that forbids editing, or undefined when nothing does. The first match wins:
 * an event both cancelled and closed is reported as cancelled.
 */
function findObstacle({ Disabled, Closed, RcpId }: Evenement): string | undefined {
  if (Disabled) return "Cet événement a été annulé, il n'est plus modifiable";
  if (Closed) return "Cet événement a été clôturé, il n'est plus modifiable";
  return RcpId ? "Les événéments RCP ne sont pas modifiables depuis l'application mobile" : undefined;
}

export function AgendaEventScreen(props: ScreenProps<'AgendaEvent'>) {
  const { eventId } = props.route.params;
  const can = useRights();
  const openPatientId = useCommonSelector(({ patient }) => patient.patientData?.Id);
  const idTechPs = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.idTechPs);
  const load = useLoad({
    name: 'loadEventDetail',
    ask: () => loadEventDetail(eventId),
    subject: eventId,
    refreshOn: 'agendaRefresh',
    // After a deletion, this screen loads the deleted event once more while it closes. That load fails, and its message
    // must not be shown.
    isQuiet: true,
  });
  const event = load.value?.event;
  // Stays false until the event is loaded. The edit action may still use it, because it returns
  // early while there is no event.
  const isHidden = event !== undefined && isMasked(event, idTechPs);

  const { submit } = useSubmit(props, {
    editEvent: () => {
      if (!event) return showToast('L’événement est en cours de chargement. Veuillez réessayer dans un instant.');
      // A notification may have opened the event above the record of somebody who has no part in it.
      const isInRecord = event.Patients?.some(({ PatientId, Id }) => isSameId(PatientId || Id, openPatientId));
      // In the open patient's record the right on the file decides, and masking plays no part.
      // Elsewhere the event must not be masked and the user needs the calendar right. An event
      // without a patient list counts as outside the record, since isInRecord is then undefined.
      const isAllowed = isInRecord
        ? can.file('CanManagePatientsEvenements')
        : !isHidden && can.user('CanManageCalendar');
      // The right is tested before the state, so a user without it gets NO_RIGHT even when the
      // event is also cancelled or closed.
      const obstacle = isAllowed ? findObstacle(event) : NO_RIGHT;
      return obstacle ? showToast(obstacle) : props.navigation.navigate('AgendaEditEvent', { event });
    },
  });
  // The call is passed as a function, so that nothing is sent before submit decides to run it.
  const restore = (name: string, send: () => Promise<object>, success: string) =>
    submit({ name, send, success, refreshes: CHANGED_AGENDA });

  return (
    <View style={agendaStyles.screen}>
      <Loaded load={load} failed="L’événement n’a pas pu être chargé.">
        {(detail) => (
          <>
            {detail.isPartial && load.status === 'ready' && (
              <RetryNotice text="Une partie de l’événement n’a pas pu être chargée." onRetry={load.reload} />
            )}
            <ScrollView contentContainerStyle={agendaStyles.content}>
              <EventDetails detail={detail} isMasked={isHidden} />
            </ScrollView>
            <ButtonBar
              buttons={[
                Boolean(detail.event.Disabled) && {
                  text: 'Réactiver',
                  color: COLORS.WARNING_COLOR,
                  // The two flags are tested separately, so an event that is both cancelled and
                  // closed gets both buttons.
                  onPress: () =>
                    restore(
                      'enableEvenement',
                      () => service.enableEvenement(eventId),
                      'Cet événement a bien été réactivé.',
                    ),
                },
                Boolean(detail.event.Closed) && {
                  text: 'Déclôturer',
                  color: COLORS.PRIMARY_COLOR,
                  // The same service call closes and reopens. The false argument selects
                  // reopening.
                  onPress: () =>
                    restore(
                      'reopenEvenement',
                      () => service.CloseOrOpenEvenement(eventId, false),
                      'Cet événement a bien été déclôturé.',
                    ),
                },
              ]}
            />
            <BlockScreenWithLoaderComponent isLoading={load.status === 'loading' && !load.isOffline} />
          </>
        )}
      </Loaded>
    </View>
  );
}
