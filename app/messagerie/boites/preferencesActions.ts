import { ProfessionnelsService } from '@/annuaire/presence/ProfessionnelsService';
import type { PreferencesReception } from '@/api/v1/ProfessionnelClient.types';
import type { AccountId, OwnId } from '@/core/ids';
import { createAsyncActionGenerator, type ThunkAccess } from '@/core/store/actionGenerators';
import { plainAction, valueOrThrow } from '@/core/store/plainAction';
import { readAgain } from '@/core/store/readAgain';
import { visitConnection } from '@/core/store/visitConnection';
import { setPreferences as storePreferences } from './messagerieSlice';

const generate = createAsyncActionGenerator('messagerie');

export const PREFERENCES_LOAD_FAILURE =
  'Une erreur est survenue durant le chargement des préférences. Veuillez réessayer plus tard.';
const SAVE_FAILURE = 'Une erreur est survenue durant la mise à jour des préférences. Veuillez réessayer plus tard.';

/** Stores the preferences that the server answers, and returns them. */
async function keepAnswer(
  { dispatch, getState }: ThunkAccess,
  failure: string,
  ask: (idTechPsIdentifie: AccountId) => Promise<PreferencesReception | null>,
): Promise<PreferencesReception> {
  const connection = visitConnection();
  const keep = async () => {
    const { idTechPsIdentifie } = getState().userConnectionInfos;
    const preferences = idTechPsIdentifie ? await ask(idTechPsIdentifie) : null;
    if (!preferences) throw new Error('No preferences were answered.');
    if (connection.isCurrent()) dispatch(storePreferences(preferences));
    return preferences;
  };
  return valueOrThrow(
    await dispatch(
      plainAction(
        { name: 'preferences', failure: () => (connection.isCurrent() ? failure : undefined), isBusy: true },
        keep,
      ),
    ),
  );
}

/** Loads the kinds of messages that an account receives in its inbox. */
export const getPreferences = generate<OwnId, PreferencesReception>('get-preferences', (idTechPsCible, access) =>
  keepAnswer(access, PREFERENCES_LOAD_FAILURE, (id) => ProfessionnelsService.getPreferencesKalyra(id, idTechPsCible)),
);

/** Changes some of the preferences. The server takes all of them, so the others are read just before. */
export const setPreferences = generate<
  { idTechPsCible: OwnId; changes: Partial<PreferencesReception> },
  PreferencesReception
>('set-preferences', ({ idTechPsCible, changes }, access) =>
  keepAnswer(access, SAVE_FAILURE, async (id) => {
    const newest = await readAgain(() => ProfessionnelsService.getPreferencesKalyra(id, idTechPsCible));
    const preferences = { ...newest, ...changes };
    const saved = await ProfessionnelsService.setPreferencesKalyra(id, idTechPsCible, preferences);
    // The server may accept the preferences without sending them back.
    return saved ?? preferences;
  }),
);
