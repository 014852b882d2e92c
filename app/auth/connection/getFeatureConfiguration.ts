import type { FeatureToggle } from '@/core/config/types';
import type { ConfigurationFront } from '@/core/store/configurationFront';
import { setConfigurationFrontFromServeur, setToggleFeatures } from '@/core/store/globalStatusSlice';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { logFailure } from '@/platform/log';
import { storage } from '@/platform/storage';
import { KalyraPublicService } from '../services/KalyraPublicService';

const NO_SWITCHES = "Une erreur s'est produite lors de la récupération des toggle feature";
const NO_CONFIGURATION = "Une erreur s'est produite lors de la récupération de la configuration";

/**
 * The switches of the last answer, stored for starts at which the server can't be reached. The build's own ones lack what
 * only the server turns on: the inbox would hide requests to a support team, and saved patients couldn't be read.
 */
const SWITCHES = 'toggleFeatures';

const recallSwitches = () =>
  plainAction({ name: 'recallSwitches' }, async (dispatch, getState) => {
    const stored = await storage.getItem(SWITCHES);
    if (stored && !getState().globalStatus.toggleFeatureFromServeur)
      dispatch(setToggleFeatures(asRecord(JSON.parse(stored) as FeatureToggle | null)));
  });

const loadSwitches = (isQuiet: boolean) =>
  plainAction({ name: 'loadSwitches', failure: isQuiet ? undefined : NO_SWITCHES }, async (dispatch) => {
    const switches = asRecord(await KalyraPublicService.getFeaturesConfigurationsMobile());
    dispatch(setToggleFeatures(switches));
    storage.setItem(SWITCHES, JSON.stringify(switches)).catch(logFailure('keepSwitches'));
  });

const loadConfigurationFront = (isQuiet: boolean) =>
  plainAction({ name: 'loadConfigurationFront', failure: isQuiet ? undefined : NO_CONFIGURATION }, async (dispatch) => {
    dispatch(setConfigurationFrontFromServeur(asRecord(await KalyraPublicService.getFeatureConfigurationFront())));
  });

let underWay: Promise<void> | undefined;
/** Whether the last request for the switches has failed: the app then uses older ones. */
let areSwitchesMissing = false;

const load =
  (isQuiet: boolean): AppThunk<Promise<void>> =>
  async (dispatch) => {
    areSwitchesMissing = !(await dispatch(loadSwitches(isQuiet))).ok;
    await dispatch(loadConfigurationFront(isQuiet));
  };

/** Loads the feature switches from the server. Without network it leaves that to `getConfigurationFront`. */
export const getFeatureConfiguration =
  (isQuiet = false): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    void dispatch(recallSwitches());
    if (!getState().globalStatus.hasInternetConnection) return;
    const loading = underWay ?? dispatch(load(isQuiet));
    underWay = loading;
    await loading;
    if (underWay === loading) underWay = undefined;
  };

/**
 * Forgets a request that was made before the network was lost, because it may never get an answer. The next call makes
 * a new one.
 */
export const forgetLoading = (): void => {
  underWay = undefined;
};

/** Gives the display configuration, and asks the server again for what has failed at the start. */
export const getConfigurationFront = (): AppThunk<Promise<ConfigurationFront | null>> => async (dispatch, getState) => {
  const read = () => getState().globalStatus.configurationFrontFromServeur;
  if ((areSwitchesMissing || !read()) && getState().globalStatus.hasInternetConnection)
    await dispatch(getFeatureConfiguration(true));
  return read();
};

/** Anything but a record would break the code that reads the configuration later. */
function asRecord<T extends object>(answer: T | null): T | null {
  if (answer === null) return null;
  if (typeof answer !== 'object' || Array.isArray(answer)) throw new TypeError('The configuration is not a record.');
  return answer;
}
