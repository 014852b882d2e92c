import {
  _isCourrier,
  _isDemandeAppui,
  _isDGSUrgent,
  _isDisplayPreferenceRDV,
  _isDisplayPreferenceResultat,
  _isMSS,
  _isMSSMessages,
  _isMSSPatient,
  _isSousBoitesMSS,
  _isTeleExpertise,
  libelleBoiteEchangePatient,
  libelleBoiteMSS,
} from '@/core/config/featureSwitchboard';
import type { Boite, BoiteOptions, TypeConv } from '@/core/conversationTypes';
import { createAppSelector, getFeaturesSelector } from '@/core/store/selectors';
import { BOITE_RECEPTION } from './inbox.rules';

const RECUS: BoiteOptions = { recuOnly: true, envoyeOnly: false };
const ENVOYES: BoiteOptions = { recuOnly: false, envoyeOnly: true };

interface BoiteEntry extends Boite {
  isShown?: () => boolean;
}

const ofType = (name: string, type: TypeConv, libelle: string, isShown?: () => boolean): BoiteEntry => ({
  name,
  menu: type,
  libelle,
  options: { type },
  isShown,
});

const sousBoites = (name: string, type: TypeConv): Boite[] => [
  { name: `${name}Recu`, menu: type, libelle: 'Reçus', options: { type, ...RECUS } },
  { name: `${name}Envoye`, menu: type, libelle: 'Envoyés', options: { type, ...ENVOYES } },
];

const MSS = ofType('MSS', 'MSS', libelleBoiteMSS, () => _isMSS() || _isMSSMessages());
const PATIENTS = ofType('echangePatient', 'EchangePatient', libelleBoiteEchangePatient, _isMSSPatient);
const MSS_SPLIT = { ...MSS, sousBoites: sousBoites('MSS', 'MSS') };
const PATIENTS_SPLIT = { ...PATIENTS, name: 'MSSPatient', sousBoites: sousBoites('MSSPatient', 'MSSPatient') };

const getEntries = (isSplit: boolean): BoiteEntry[] => [
  BOITE_RECEPTION,
  { name: 'nonLus', menu: 'nonLus', libelle: 'Non lus', options: { estNonLue: true } },
  { name: 'tous', menu: 'tous', libelle: 'Tous les messages', options: { recuOnly: false, envoyeOnly: false } },
  ofType('conversation', 'Conversation', 'Conversations'),
  ofType('courrier', 'Courrier', 'Courriers', _isCourrier),
  isSplit ? MSS_SPLIT : MSS,
  isSplit ? PATIENTS_SPLIT : PATIENTS,
  ofType('teleExpertise', 'TeleExpertise', 'Téléexpertise', _isTeleExpertise),
  ofType('demandeAppui', 'DemandeAppui', "Demandes d'appui", _isDemandeAppui),
  ofType('resultat', 'Resultat', 'Résultats', _isDisplayPreferenceResultat),
  ofType('evenement', 'RendezVous', 'Évènements', _isDisplayPreferenceRDV),
  ofType('dgsUrgent', 'DGS', 'DGS Urgent', _isDGSUrgent),
  { name: 'favoris', menu: 'favoris', libelle: 'Favoris', options: { estFavoris: true } },
  { name: 'aTraiter', menu: 'aTraiter', libelle: 'À traiter', options: { aTraiter: true } },
];

/** The boxes under the current switches, in the order of the menu. */
export const getBoites = (): Boite[] =>
  getEntries(_isSousBoitesMSS())
    .filter(({ isShown }) => !isShown || isShown())
    .map(({ isShown: _, ...boite }) => boite);

export const boitesSelector = createAppSelector([getFeaturesSelector], getBoites);

/** The box that a sub-box belongs to. */
export const getParent = ({ name }: Boite): Boite | undefined =>
  [MSS_SPLIT, PATIENTS_SPLIT].find((boite) => boite.sousBoites.some((sousBoite) => sousBoite.name === name));
