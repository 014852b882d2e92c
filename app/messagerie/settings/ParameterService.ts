import { Api } from '@/api/legacy/Api';
import type { PreferencesPSKalyra } from '@/api/v1/AnnuaireZervClient';
import { AnnuaireZervService } from '@/auth/services/AnnuaireZervService';
import { getAppConfig } from '@/core/config/appConfig';
import { isVorne } from '@/core/config/featureSwitchboard';
import type { OwnId } from '@/core/ids';
import type { PsPreferencesKalyra } from '@/core/store/userConnectionInfosSlice';

/** These preferences exist in VORNE's directory only: elsewhere no request is made. */
export const ParameterService = {
  async getPSPreferencesKalyra(idTechPsCible: OwnId) {
    if (!isVorne) return undefined;
    const { baseAddress, servicesEndpoint } = getAppConfig();
    const service = baseAddress.securedServices + servicesEndpoint.annuaireZervService;
    return Api.get<PsPreferencesKalyra | null>(service, 'GetPSPreferencesKalyra', { idTechPsCible });
  },

  setPSPreferencesKalyra: async (preferences: PreferencesPSKalyra) =>
    isVorne ? AnnuaireZervService.majPreferencePSKalyra(preferences) : undefined,
};
