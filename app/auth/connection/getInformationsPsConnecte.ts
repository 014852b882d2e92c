import { kalyraApis_V2 } from '@/api/ApiFactory';
import type { InfosPsConnecte } from '@/api/v2/ProfessionnelClient.types';
import { _isCGUStepValidation } from '@/core/config/featureSwitchboard';
import { NavigationService } from '@/core/navigation/NavigationService';
import { fetchSuccessAction } from '@/core/store/globalStatusSlice';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { setHasValidatedCGU, setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { log, logError } from '@/platform/log';
import { pairingRecord } from './pairingRecord';
import { type Connection, runConnectionSteps } from './connectionSteps';
import { setPsIdentifie } from './setPsIdentifie';

const FAILURE =
  "Une erreur s'est produite lors de la récupération des données liés à votre compte. Il est conseillé de redémarrer l'application.";

/** The login is locked until the server answers: after this time it is unlocked even without an answer. */
const PATIENCE = 60000;

async function askServer(): Promise<InfosPsConnecte> {
  const infos = await kalyraApis_V2.professionnel.getInformationsPSConnecte({ timeout: PATIENCE });
  if (!infos?.idTechPSConnecte) throw new Error('The server names no connected professional.');
  return { ...infos, listeDelegants: infos.listeDelegants ?? [] };
}

const storeIdentity =
  (infos: InfosPsConnecte): AppThunk =>
  (dispatch) => {
    const { idTechPSConnecte, idCarte, listeDelegants, libelle, emailMSS } = infos;
    dispatch(
      setUserConnectionInfos({
        idTechPs: idTechPSConnecte,
        idCartePsConnecte: idCarte,
        listeDelegants,
        libelle,
        emailMssPsConnecte: emailMSS,
      }),
    );
    // Dispatched together with the identity: otherwise a screen could be drawn while no account is chosen yet.
    dispatch(setPsIdentifie(idTechPSConnecte)).catch((error: unknown) => logError('setPsIdentifie', error));
    if (!_isCGUStepValidation() || infos.hasValidatedCGU) dispatch(setHasValidatedCGU(true));
    else NavigationService.navigate('CGUStep');
  };

/**
 * Finds out who is connected, from the device's memory when there is no network, then starts the connection's steps.
 */
export const getInformationsPsConnecte =
  (isCurrent: Connection['isCurrent']): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { globalStatus } = getState();
    const isOnline = globalStatus.hasInternetConnection;
    const connect = async () => {
      const infos = isOnline ? await askServer() : await pairingRecord.readIdentity();
      if (!isCurrent()) return;
      if (infos) {
        if (isOnline) pairingRecord.writeIdentity(infos).catch((error: unknown) => logError('writeIdentity', error));
        dispatch(storeIdentity(infos));
        await dispatch(runConnectionSteps({ infos, isOnline, isCurrent }));
      } else {
        log('offline, and nobody known yet');
      }
    };
    const failure = () => (isOnline && isCurrent() ? FAILURE : undefined);
    await dispatch(plainAction({ name: 'getInformationsPsConnecte', failure }, connect));
    // `connectUser` raised the busy flag; the connection ends here.
    if (isCurrent()) dispatch(fetchSuccessAction());
  };
