import { Platform } from 'react-native';

import { getAppConfig } from '@/core/config/appConfig';
import type { Id } from '@/core/ids';
import { fetchSuccessAction } from '@/core/store/globalStatusSlice';
import { plainAction } from '@/core/store/plainAction';
import type { Delegant } from '@/core/store/userConnectionInfosSlice';
import { deviceInfo } from '@/platform/deviceInfo';
import { log } from '@/platform/log';
import { AnnuaireZervService } from '../services/AnnuaireZervService';
import type { ConnectionStep } from './connectionSteps';

const FAILURE =
  "Erreur de connexion au serveur WebSocket, risque de problèmes d'actualisation en temps réel des messages.";

interface LiveConnection {
  /** Settles on the first answer of the server, be it a success or a failure. */
  startConnection: (idTechPs: Id, listeDelegants: Delegant[]) => Promise<unknown>;
  closeConnection: () => void;
}

async function sendTrace(): Promise<void> {
  const clientID = await deviceInfo.getUniqueId();
  if (!clientID) return;
  await AnnuaireZervService.addTraceConnexion({
    application: 'KYM',
    platform: Platform.OS,
    osVersion: deviceInfo.getSystemVersion(),
    clientID,
    clientVersion: getAppConfig().version,
  });
}

/** Keeps the connection for live events open for as long as somebody is connected. */
export const liveConnectionStep = (live: LiveConnection): ConnectionStep => ({
  name: 'live connection',
  isAwaited: true,
  start: ({ infos, isCurrent }) =>
    plainAction({ name: 'live connection', failure: () => (isCurrent() ? FAILURE : undefined) }, async (dispatch) => {
      await live.startConnection(infos.idTechPSConnecte, infos.listeDelegants);
      if (!isCurrent()) return;
      dispatch(fetchSuccessAction());
      sendTrace().catch(() => log('connection trace not sent'));
    }),
  end: () => live.closeConnection(),
});
