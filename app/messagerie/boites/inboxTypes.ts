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

/** Whether the edition has secure mail. The server's switches don't change this. */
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

/** The types of conversation to ask for in a box that shows all types. */
export const getAskedTypes = (): TypeConv[] => ASKED.filter(([, isOn]) => isOn()).map(([type]) => type);

/** A search on the server finds every type. Results of these types are shown only while their switch is on. */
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

/** The types that a box shows. That of exchanges with patients shows three. */
export const getTypesOfBoite = (type: TypeConv): TypeConv[] =>
  type === 'EchangePatient' ? ['EchangePatient', 'MSSPatient', 'CourrierPatient'] : [type];
