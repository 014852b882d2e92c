// The tables through which the areas meet.
import { getActeurPatient } from '../annuaire/patients/acteurPatientActions';
import { registerConnectionSteps } from '../auth/connection/connectionSteps';
import { globalConfigStep } from '../auth/connection/globalConfigStep';
import { liveConnectionStep } from '../auth/connection/liveConnectionStep';
import { notificationStep } from '../auth/connection/notificationStep';
import { registerGetActeurPatient } from '../auth/connection/setPsIdentifie';
import { isNimbra } from '../core/config/featureSwitchboard';
import { inboxEvents } from '../messagerie/live/inboxEvents';
import { registerLiveEvents } from '../messagerie/live/liveEvents';
import { WebSocketService } from '../messagerie/live/WebSocketService';
import { getFacturationLevel } from '../messagerie/sollicitation/getFacturationLevel';
import { threadEvents } from '../messagerie/thread/threadEvents';
import { AdminService } from '../nimbra/services/AdminService';
import { EventService } from '../nimbra/services/EventService';
import { setNimbraUserInformations } from '../nimbra/user/setNimbraUserInformations';

const coordinationStep = {
  name: 'setNimbraUserInformations',
  worksOffline: true,
  start: setNimbraUserInformations,
};

/** Says what follows a connection, who opens a notification's target and who listens to live events. */
export function arrangeMeetings(): void {
  registerConnectionSteps([
    ...(isNimbra ? [coordinationStep] : []),
    liveConnectionStep(WebSocketService),
    globalConfigStep({
      getFacturationLevel,
      getGlobalAlertMessage: () => new AdminService().getGlobalAlertMessage(),
      getEventPatientNotificationAlertConfig: () => new EventService().getEventPatientNotificationAlertConfig(),
    }),
    notificationStep,
  ]);
  registerGetActeurPatient(getActeurPatient);
  registerLiveEvents(inboxEvents, threadEvents);
}
