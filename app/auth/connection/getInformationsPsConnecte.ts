import { kalyraApis_V2 } from '@/api/ApiFactory';
import type { InfosPsConnecte } from '@/api/v2/ProfessionnelClient.types';
import { isUnanswered } from '@/core/answers';
import { _isCGUStepValidation } from '@/core/config/featureSwitchboard';
import { type AccountId, asAccount, isSameId } from '@/core/ids';
import { isEqualData } from '@/core/keepUnchanged';
import { NavigationService } from '@/core/navigation/NavigationService';
import { fetchSuccessAction } from '@/core/store/globalStatusSlice';
import { plainAction, ShownError } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { type Delegant, setHasValidatedCGU, setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { visitConnection } from '@/core/store/visitConnection';
import { logFailure } from '@/platform/log';
import { askForHome, type Connection, runConnectionSteps } from './connectionSteps';
import { offerRenewal } from './offerRenewal';
import { pairingRecord } from './pairingRecord';
import { goOffline, isOutOfReach } from './reach';
import { setPsIdentifie } from './setPsIdentifie';

const FAILURE =
  "Une erreur s'est produite lors de la récupération des données liés à votre compte. Il est conseillé de redémarrer l'application.";

const NEEDS_INTERNET = 'La première connexion a besoin d’internet. Veuillez réessayer quand il sera revenu.';

/** The login is locked until the server answers: after this time it is unlocked even without an answer. */
const PATIENCE = 60000;

async function askServer(): Promise<InfosPsConnecte> {
  const infos = await kalyraApis_V2.professionnel.getInformationsPSConnecte({ timeout: PATIENCE });
  if (!infos?.idTechPSConnecte) throw new Error('The server names no connected professional.');
  return { ...infos, listeDelegants: infos.listeDelegants ?? [] };
}

const toIdentity = ({ idTechPSConnecte, idCarte, listeDelegants, libelle, emailMSS }: InfosPsConnecte) => ({
  idTechPs: idTechPSConnecte,
  idCartePsConnecte: idCarte,
  listeDelegants,
  libelle,
  emailMssPsConnecte: emailMSS,
});

/** Stores who is connected and for whom he acts, together: no screen is drawn with one of them alone. */
const storeIdentity =
  (infos: InfosPsConnecte, account: AccountId): AppThunk =>
  (dispatch) => {
    dispatch(setUserConnectionInfos(toIdentity(infos)));
    dispatch(setPsIdentifie(account)).catch(logFailure('setPsIdentifie'));
  };

const enter =
  (infos: InfosPsConnecte): AppThunk =>
  (dispatch) => {
    dispatch(storeIdentity(infos, asAccount(infos.idTechPSConnecte)));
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
    if (!(await isOutOfReach(answer))) return { infos: await answer, isOnline: true };
    const known = await pairingRecord.readIdentity();
    if (!known || !isCurrent()) {
      // At the first login nobody is known yet: a slow answer may still come.
      const infos = await answer.catch((error: unknown) => {
        if (isUnanswered(error)) return null;
        throw error;
      });
      return { infos, isOnline: true };
    }
    dispatch(goOffline());
    return { infos: known, isOnline: false };
  };

/**
 * Finds out who is connected, from the device's memory when there is no internet, then starts the connection's steps.
 */
export const getInformationsPsConnecte =
  (isCurrent: Connection['isCurrent'], readCertificateEnd: () => Promise<Date>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { hasInternetConnection: hasNetwork } = getState().globalStatus;
    let hasCertificateEnded = false;
    const connect = async () => {
      const identity = dispatch(identify(isCurrent));
      // Opening the certificate is slow on a phone: the server works meanwhile.
      const certificateEnd = readCertificateEnd().catch(logFailure('readCertificateEnd'));
      const { infos, isOnline } = await identity.catch(async (error: unknown) => {
        const end = await certificateEnd;
        hasCertificateEnded = end instanceof Date && end < new Date();
        throw error;
      });
      if (!isCurrent()) return;
      if (!infos) throw new ShownError(NEEDS_INTERNET);
      if (isOnline) pairingRecord.writeIdentity(infos).catch(logFailure('writeIdentity'));
      dispatch(enter(infos));
      await dispatch(runConnectionSteps({ infos, isOnline, isCurrent }));
    };
    const failure = () => (hasNetwork && isCurrent() && !hasCertificateEnded ? FAILURE : undefined);
    await dispatch(plainAction({ name: 'getInformationsPsConnecte', failure }, connect));
    // `connectUser` raised the busy flag; the connection ends here.
    if (!isCurrent()) return;
    dispatch(fetchSuccessAction());
    if (hasCertificateEnded) void dispatch(offerRenewal());
  };

/**
 * Asks again who is connected and for whom he may act: he may have got a secure-mail address or a delegation since the
 * login. Tells whether anything has changed.
 */
export const renewIdentity = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const connection = visitConnection();
  const infos = await askServer();
  const { userConnectionInfos: known } = getState();
  const account = known.idTechPsIdentifie;
  if (!connection.isCurrent() || !account || !isSameId(infos.idTechPSConnecte, known.idTechPs)) return false;
  // A withdrawn account stays until the user acts for another one: he may be writing in its name.
  const isWithdrawn = ({ idTechPs }: Delegant) =>
    isSameId(idTechPs, account) && !infos.listeDelegants.some((delegant) => isSameId(delegant.idTechPs, account));
  const withdrawn = known.listeDelegants
    .filter(isWithdrawn)
    .map((delegant) => ({ ...delegant, estDelegueDiscussion: false, estDelegueDossier: false, estRetire: true }));
  const renewed = { ...infos, listeDelegants: [...infos.listeDelegants, ...withdrawn] };
  if (isEqualData({ ...known, ...toIdentity(renewed) }, known)) return false;
  dispatch(storeIdentity(renewed, account));
  pairingRecord.writeIdentity(infos).catch(logFailure('writeIdentity'));
  dispatch(askForHome());
  return true;
};
