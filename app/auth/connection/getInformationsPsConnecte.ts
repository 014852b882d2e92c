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
import { askForHome, type Connection, runConnectionSteps } from './connectionSteps';
import { goOffline, isOutOfReach } from './reach';
import { asAccount } from '@/core/ids';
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
    dispatch(setPsIdentifie(asAccount(idTechPSConnecte))).catch((error: unknown) => logError('setPsIdentifie', error));
    if (!_isCGUStepValidation() || infos.hasValidatedCGU) {
      dispatch(setHasValidatedCGU(true));
      dispatch(askForHome());
    } else {
      NavigationService.navigate('CGUStep');
    }
  };

interface Identity {
  infos: InfosPsConnecte | null;
  isOnline: boolean;
}

/** Asks the server who is connected, or the device's memory when there is no internet. */
const identify =
  (isCurrent: Connection['isCurrent']): AppThunk<Promise<Identity>> =>
  async (dispatch, getState) => {
    if (!getState().globalStatus.hasInternetConnection) {
      return { infos: await pairingRecord.readIdentity(), isOnline: false };
    }
    const answer = askServer();
    // The system may report a network that has no access to the internet.
    const known = (await isOutOfReach(answer)) ? await pairingRecord.readIdentity() : null;
    if (!known || !isCurrent()) return { infos: await answer, isOnline: true };
    dispatch(goOffline());
    return { infos: known, isOnline: false };
  };

/**
 * Finds out who is connected, from the device's memory when there is no internet, then starts the connection's steps.
 */
export const getInformationsPsConnecte =
  (isCurrent: Connection['isCurrent']): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { hasInternetConnection: hasNetwork } = getState().globalStatus;
    const connect = async () => {
      const { infos, isOnline } = await dispatch(identify(isCurrent));
      if (!isCurrent()) return;
      if (infos) {
        if (isOnline) pairingRecord.writeIdentity(infos).catch((error: unknown) => logError('writeIdentity', error));
        dispatch(storeIdentity(infos));
        await dispatch(runConnectionSteps({ infos, isOnline, isCurrent }));
      } else {
        log('offline, and nobody known yet');
      }
    };
    const failure = () => (hasNetwork && isCurrent() ? FAILURE : undefined);
    await dispatch(plainAction({ name: 'getInformationsPsConnecte', failure }, connect));
    // `connectUser` raised the busy flag; the connection ends here.
    if (isCurrent()) dispatch(fetchSuccessAction());
  };
