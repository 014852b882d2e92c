import { buildFeatureToggle } from '@/core/config/appConfig';
import {
  _isCourrier,
  _isDemandeAppui,
  _isDGSUrgent,
  _isDisplayPreferenceRDV,
  _isDisplayPreferenceResultat,
  _isMSS,
  _isMSSMessages,
  _isMSSPatient,
  _isTeleExpertise,
} from '@/core/config/featureSwitchboard';
import type { TypeConv } from '@/core/conversationTypes';

/** The edition has secure mail, whatever the server's switches say later. */
export const isMSS = Boolean(buildFeatureToggle.isMSS || buildFeatureToggle.isMSSMessages);

const ASKED: [TypeConv, () => boolean][] = [
  ['Conversation', () => true],
  ['Courrier', _isCourrier],
  ['MSS', () => isMSS],
  ['MSSPatient', _isMSSPatient],
  ['TeleExpertise', _isTeleExpertise],
  ['DemandeAppui', _isDemandeAppui],
  ['Resultat', _isDisplayPreferenceResultat],
  ['RendezVous', _isDisplayPreferenceRDV],
  ['DGS', _isDGSUrgent],
];

/** What a box of all types asks for. */
export const getAskedTypes = (): TypeConv[] => ASKED.filter(([, isOn]) => isOn()).map(([type]) => type);

/** A search finds every type of the server: these are shown under a switch only. */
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

/** The box of exchanges with patients holds three types. */
export const getTypesOfBoite = (type: TypeConv): TypeConv[] =>
  type === 'EchangePatient' ? ['EchangePatient', 'MSSPatient', 'CourrierPatient'] : [type];
