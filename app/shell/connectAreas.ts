// Connects the areas. An area may not import the screens of another one, so what one area needs from another is
// registered here.
import { type ConnectionStep, registerConnectionSteps } from '@/auth/connection/connectionSteps';
import { globalConfigStep } from '@/auth/connection/globalConfigStep';
import { liveConnectionStep } from '@/auth/connection/liveConnectionStep';
import { notificationStep } from '@/auth/connection/notificationStep';
import { registerNotificationOpeners } from '@/auth/notifications/openTarget';
import { isNimbra } from '@/core/config/featureSwitchboard';
import { removeCopies } from '@/core/files/temporaryCopies';
import { loadConversations } from '@/messagerie/boites/inboxActions';
import { inboxEvents } from '@/messagerie/conversation/inboxEvents';
import { threadEvents } from '@/messagerie/conversation/threadEvents';
import { registerLiveEvents } from '@/messagerie/live/liveEvents';
import { WebSocketService } from '@/messagerie/live/WebSocketService';
import { goToConversation } from '@/messagerie/notifications/goToConversation';
import { getFacturationLevel } from '@/messagerie/sollicitation/getFacturationLevel';
import { ProfessionCriteria } from '@/nimbra/directory/ProfessionSpecialitePickerComponent';
import { goToAgendaEvent, goToDetailPatient, goToHospitalization, goToTask } from '@/nimbra/notifications/redirections';
import { AdminService } from '@/nimbra/services/AdminService';
import { EventService } from '@/nimbra/services/EventService';
import { setNimbraUserInformations } from '@/nimbra/user/setNimbraUserInformations';
import { registerCriteriaFields } from '@/ui/list/criteriaFields';
import { inOwnName } from './inOwnName';

const coordinationStep = (): ConnectionStep => ({
  name: 'setNimbraUserInformations',
  worksOffline: true,
  start: setNimbraUserInformations,
});

/** Removes the temporary copies of patients' documents when the connection ends. */
const copiesStep: ConnectionStep = { name: 'removeCopies', start: () => () => Promise.resolve(), end: removeCopies };

/** Registers the steps after a connection and the listeners for live events. Their modules are loaded on first use. */
export function connectAreas(): void {
  registerConnectionSteps(
    () => [
      ...(isNimbra ? [coordinationStep()] : []),
      liveConnectionStep(WebSocketService),
      globalConfigStep({
        getFacturationLevel,
        getGlobalAlertMessage: () => new AdminService().getGlobalAlertMessage(),
        getEventPatientNotificationAlertConfig: () => new EventService().getEventPatientNotificationAlertConfig(),
      }),
      notificationStep,
      copiesStep,
    ],
    loadConversations,
  );
  registerNotificationOpeners({
    message: inOwnName((target) =>
      goToConversation(target.conversationId, target.conversationType, target.conversationSource),
    ),
    ...(isNimbra && {
      dossier: inOwnName(({ patientId }) => goToDetailPatient(patientId)),
      agenda: inOwnName(({ eventId }) => goToAgendaEvent(eventId)),
      hospitalization: inOwnName((target) => goToHospitalization(target.hospitalizationId, target.patientId)),
      tache: inOwnName(({ patientStepAlertId }) => goToTask(patientStepAlertId)),
    }),
  });
  registerCriteriaFields({ pickerProSpe: ProfessionCriteria });
  registerLiveEvents(() => [inboxEvents, threadEvents]);
}
