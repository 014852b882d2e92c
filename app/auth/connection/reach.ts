import { isAxiosError } from 'axios';

import { kalyraApis_V2, kalyraApisPublic_V2 } from '@/api/ApiFactory';
import { setInternetConnection } from '@/core/store/globalStatusSlice';
import type { AppThunk } from '@/core/store/storeReference';
import { createVisits, type Visit } from '@/core/visit';
import { log } from '@/platform/log';

/** After this silence of the secured server the public one is asked too, in milliseconds. */
const DOUBT = 3000;
/** When both have been silent for this long, they count as out of reach, in milliseconds. */
const SILENCE = 9000;
/** The shortest and longest pause between two questions while the app waits for the internet, in milliseconds. */
const PAUSES = [1000, 5000];
/** How long one question may take, in milliseconds. */
const PATIENCE = 15000;
const OPTIONS = { timeout: PATIENCE };

const wait = (time: number) => new Promise<void>((resolve) => setTimeout(resolve, time));

/** Whether a server has answered a request. A refusal is an answer too. */
const isAnswered = (request: Promise<unknown>): Promise<boolean> =>
  request.then(
    () => true,
    (error: unknown) => !isAxiosError(error) || error.response !== undefined,
  );

const askPublicServer = () => isAnswered(kalyraApisPublic_V2.config.getConfigurationFront(OPTIONS));
const askSecuredServer = () => isAnswered(kalyraApis_V2.professionnel.getInformationsPSConnecte(OPTIONS));

/**
 * Whether a request to the secured server gets no answer because there is no internet, as on the Wi-Fi of a hotel
 * before one has signed in. The public server is asked too: the secured one also hangs up on a certificate that it
 * refuses, and that must not look like a lost network.
 */
export async function isOutOfReach(request: Promise<unknown>): Promise<boolean> {
  const answered = isAnswered(request);
  const isAnsweredSoon = await Promise.race([answered, wait(DOUBT)]);
  if (isAnsweredSoon) return false;
  const isPublicInReach = askPublicServer();
  // The request has failed without an answer. Only the public server can tell whether there is internet, so the app
  // waits for it.
  if (isAnsweredSoon === false) return !(await isPublicInReach);
  // A slow answer to the request itself may still come first.
  return !(await Promise.race([isPublicInReach, answered.then((is) => is || isPublicInReach), wait(SILENCE)]));
}

const searches = createVisits();

/** Asks both servers, and ends the search when one answers: the app is online again. */
const askServers =
  (search: Visit): AppThunk<Promise<unknown>> =>
  (dispatch) => {
    const end = (isInReach: boolean) => {
      if (!isInReach || !search.isCurrent()) return;
      search.end();
      dispatch(setInternetConnection(true));
    };
    return Promise.all([askPublicServer().then(end), askSecuredServer().then(end)]);
  };

/** Keeps the app offline until a server answers. */
const searchServers = (): AppThunk<Promise<void>> => async (dispatch) => {
  const current = searches.getCurrent();
  if (current) {
    void dispatch(askServers(current));
    return;
  }
  const search = searches.begin({});
  const [shortest, longest] = PAUSES;
  // A new network often gives access to the internet only after a few seconds: the app tries again, with longer and
  // longer pauses.
  for (let pause = shortest; search.isCurrent(); pause = Math.min(2 * pause, longest)) {
    // Requests that hang are waited for: a device makes only a few at a time, and they would hold up the others.
    await Promise.race([dispatch(askServers(search)), wait(PATIENCE)]);
    await wait(pause);
  }
};

/** Puts the app offline although the system reports a network, until a server answers. */
export const goOffline = (): AppThunk => (dispatch, getState) => {
  // The system has already reported that the network is lost. It will also report its return.
  if (!getState().globalStatus.hasInternetConnection) return;
  log('connected to a network without internet');
  dispatch(setInternetConnection(false));
  void dispatch(searchServers());
};

/**
 * Takes in what the system reports about the network. After a time offline, a network alone isn't enough: it may have
 * no internet behind it.
 */
export const hearNetwork =
  (isConnected: boolean): AppThunk =>
  (dispatch, getState) => {
    if (!isConnected) {
      searches.end();
      dispatch(setInternetConnection(false));
    } else if (!getState().globalStatus.hasInternetConnection) {
      void dispatch(searchServers());
    }
  };
