import { buildFeatureToggle } from '@/core/config/appConfig';
import {
  _isCourrier,
  _isDemandeAppui,
  _isDisplayPreferenceRDV,
  _isDisplayPreferenceResultat,
  _isMSS,
  _isMSSMessages,
  _isMSSPatient,
  _isTeleExpertise,
} from '@/core/config/featureSwitchboard';
import { getDisplayedBoite, type TypeConv } from '@/core/conversationTypes';

/** Whether the edition has secure mail. The server's switches don't change this. */
export const isMSS = Boolean(buildFeatureToggle.isMSS || buildFeatureToggle.isMSSMessages);

/** The types of conversation to ask for in a box that shows all types. */
export const getAskedTypes = (): TypeConv[] => getDisplayedBoite()[0].types;

/** A search asks for every type, but for these only while their switch is on. */
const SWITCHED: Partial<Record<string, () => boolean>> = {
  Courrier: _isCourrier,
  MSS: () => _isMSS() || _isMSSMessages(),
  MSSPatient: _isMSSPatient,
  CourrierPatient: _isMSSPatient,
  TeleExpertise: _isTeleExpertise,
  DemandeAppui: _isDemandeAppui,
  Resultat: _isDisplayPreferenceResultat,
  RendezVous: _isDisplayPreferenceRDV,
} satisfies Partial<Record<TypeConv, () => boolean>>;

export const isTypeShown = (type: string): boolean => SWITCHED[type]?.() ?? true;
