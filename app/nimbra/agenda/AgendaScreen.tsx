/*
 * Shows the agenda and answers the header's action for a new event, checking the right on the file
 * during a visit and the user's own calendar right otherwise.
 */
import { showToast } from '@/core/GenericFunctions';
import type { ScreenProps } from '@/core/navigation/routes';
import { useHeaderActions } from '@/core/navigation/useHeaderActions';
import { useCommonSelector } from '@/core/store/hooks';
import { useRights } from '../user/rights';
import { AgendaScreenComponent } from './AgendaScreenComponent';
import { NO_RIGHT } from './calendar.rules';

export function AgendaScreen(props: ScreenProps<'Agenda'>) {
  const can = useRights();
  const visitId = useCommonSelector(({ patient }) => patient.visitId);
  const isAllowed = visitId ? can.file('CanManagePatientsEvenements') : can.user('CanCreateEventInOwnCalendar');

  useHeaderActions(props, {
    navigateNewEvent: () => (isAllowed ? props.navigation.navigate('AgendaNewEvent', {}) : showToast(NO_RIGHT)),
  });

  // Another visit remounts the agenda, so its chosen day and loads start afresh.
  return <AgendaScreenComponent key={visitId} />;
}
