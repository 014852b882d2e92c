import { setTextConfiguration } from '@/annuaire/lists/professionnelsSlice';
import { ProfessionnelsService } from '@/annuaire/presence/ProfessionnelsService';
import {
  _isDemandeAppui,
  _isGlobalAlertMessage,
  _isInvitationColleagueAbsentAnnuaireEnable,
  _isInvitationInactiveColleagueEnable,
  _isTeleExpertise,
  isNimbra,
} from '@/core/config/featureSwitchboard';
import { setGlobalAlert, setIsModalAlertVisible } from '@/core/store/eventSlice';
import { type GlobalStatus, setEventPatientNotificationAlertConfig } from '@/core/store/globalStatusSlice';
import { plainAction } from '@/core/store/plainAction';
import { getConfigurationFrontSelector } from '@/core/store/selectors';
import type { AppThunk } from '@/core/store/storeReference';
import type { GlobalAlertMessage } from '@/nimbra/services/AdminService.types';
import { logFailure } from '@/platform/log';
import type { ConnectionStep } from './connectionSteps';
import { getConfigurationFront } from './getFeatureConfiguration';
import { currentGlobalAlert } from './globalAlert.rules';
import { updatePushNotifId } from './updatePushNotifId';

/** Functions of other areas that this step calls. A missing one is skipped. */
export interface GlobalConfigSources {
  getGlobalAlertMessage?: () => Promise<GlobalAlertMessage | null | undefined>;
  getFacturationLevel?: () => AppThunk<Promise<unknown>>;
  getEventPatientNotificationAlertConfig?: () => Promise<GlobalStatus['eventPatientNotificationAlertConfig']>;
}

export const commonSelectors = { getFeatures: getConfigurationFrontSelector };

const checkGlobalAlert =
  (load: NonNullable<GlobalConfigSources['getGlobalAlertMessage']>): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const alert = currentGlobalAlert(await load(), Date.now());
    if (!alert) return;
    dispatch(setGlobalAlert(alert));
    dispatch(setIsModalAlertVisible(true));
  };

export const getTextConfiguration = () =>
  plainAction(
    {
      name: 'getTextConfiguration',
      failure: "Une erreur s'est produite lors de la récupération du texte configurable",
    },
    async (dispatch, getState) => {
      if (!getState().globalStatus.hasInternetConnection) return;
      dispatch(setTextConfiguration((await ProfessionnelsService.getTextConfiguration()) ?? {}));
    },
  );

export const getEventPatientNotificationAlertConfig = (
  load: () => Promise<GlobalStatus['eventPatientNotificationAlertConfig']>,
) =>
  plainAction(
    {
      name: 'getEventPatientNotificationAlertConfig',
      failure: "Une erreur s'est produite lors de la récupération de la configuration des alertes",
    },
    async (dispatch, getState) => {
      if (!getState().globalStatus.hasInternetConnection) return;
      dispatch(setEventPatientNotificationAlertConfig(await load()));
    },
  );

/** Whether requests are billed: the server's display configuration says so. */
const isFacturationEnabled = (): AppThunk<boolean> => (_dispatch, getState) => {
  const features = commonSelectors.getFeatures(getState());
  if (!features) throw new Error('The display configuration is missing.');
  return features.conversations?.form?.isFacturationEnabled === true;
};

const getGlobalConfig = (sources: GlobalConfigSources) =>
  plainAction(
    {
      name: 'getGlobalConfig',
      failure: "Une erreur s'est produite lors de la récupération des configurations de l'application.",
    },
    async (dispatch) => {
      const begin = (action: AppThunk<Promise<unknown>>) => {
        dispatch(action).catch(logFailure('getGlobalConfig'));
      };
      const { getGlobalAlertMessage, getFacturationLevel } = sources;
      begin(updatePushNotifId());
      if (getGlobalAlertMessage && _isGlobalAlertMessage()) begin(checkGlobalAlert(getGlobalAlertMessage));
      const hasRequests = _isTeleExpertise() || _isDemandeAppui();
      // The app requests this configuration when it starts. After a quick login the answer may still be missing.
      if (hasRequests) await dispatch(getConfigurationFront());
      const isBillable = hasRequests && dispatch(isFacturationEnabled());
      if (getFacturationLevel && isBillable) begin(getFacturationLevel());
      if (_isInvitationColleagueAbsentAnnuaireEnable() || _isInvitationInactiveColleagueEnable()) {
        begin(getTextConfiguration());
      }
      if (isNimbra && sources.getEventPatientNotificationAlertConfig) {
        begin(getEventPatientNotificationAlertConfig(sources.getEventPatientNotificationAlertConfig));
      }
    },
  );

/** Loads what the servers decide anew at each login, all at the same time. */
export const globalConfigStep = (sources: GlobalConfigSources): ConnectionStep => ({
  name: 'getGlobalConfig',
  start: () => getGlobalConfig(sources),
});
