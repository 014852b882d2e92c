// The tables through which the areas meet.
import { getActeurPatient } from '@/annuaire/lists/acteurPatientActions';
import { registerLegacyApi } from '@/api/legacy/Api';
import { type ConnectionStep, registerConnectionSteps } from '@/auth/connection/connectionSteps';
import { globalConfigStep } from '@/auth/connection/globalConfigStep';
import { liveConnectionStep } from '@/auth/connection/liveConnectionStep';
import { notificationStep } from '@/auth/connection/notificationStep';
import { registerGetActeurPatient } from '@/auth/connection/setPsIdentifie';
import { ClientCertificate } from '@/core/certificate/ClientCertificate';
import { isNimbra } from '@/core/config/featureSwitchboard';
import { store } from '@/core/store/storeReference';
import { inboxEvents } from '@/messagerie/conversation/inboxEvents';
import { registerLiveEvents } from '@/messagerie/live/liveEvents';
import { WebSocketService } from '@/messagerie/live/WebSocketService';
import { getFacturationLevel } from '@/messagerie/sollicitation/getFacturationLevel';
import { threadEvents } from '@/messagerie/conversation/threadEvents';
import { AdminService } from '@/nimbra/services/AdminService';
import { EventService } from '@/nimbra/services/EventService';
import { setNimbraUserInformations } from '@/nimbra/user/setNimbraUserInformations';

const coordinationStep = (): ConnectionStep => ({
  name: 'setNimbraUserInformations',
  worksOffline: true,
  start: setNimbraUserInformations,
});

/** Says what follows a connection and who listens to live events; nothing of it is loaded before it is needed. */
export function arrangeMeetings(): void {
  registerConnectionSteps(() => [
    ...(isNimbra ? [coordinationStep()] : []),
    liveConnectionStep(WebSocketService),
    globalConfigStep({
      getFacturationLevel,
      getGlobalAlertMessage: () => new AdminService().getGlobalAlertMessage(),
      getEventPatientNotificationAlertConfig: () => new EventService().getEventPatientNotificationAlertConfig(),
    }),
    notificationStep,
  ]);
  registerLegacyApi({
    readActingIdentity: () => store.getState().userConnectionInfos.idTechPsIdentifie,
    reconnect: () => ClientCertificate.reconnect(),
  });
  registerGetActeurPatient(() => getActeurPatient());
  registerLiveEvents(() => [inboxEvents, threadEvents]);
}
