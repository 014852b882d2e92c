import { registerServerSwitches } from '@/core/config/appConfig';
import type { FeatureToggle } from '@/core/config/types';
import { getDisplayedBoite } from '@/core/conversationTypes';
import { getBoites } from './boites';

const SWITCHES = [
  ...['isCourrier', 'isMSS', 'isMSSMessages', 'isMSSPatient', 'isTeleExpertise', 'isDemandeAppui'],
  ...['isDisplayPreferenceResultat', 'isDisplayPreferenceRDV', 'isDGSUrgent', 'isSousBoitesMSS'],
];

function show(isOn: boolean, others: FeatureToggle = {}) {
  const switches = { ...Object.fromEntries(SWITCHES.map((name) => [name, isOn])), ...others };
  registerServerSwitches(() => switches);
  return getBoites();
}

test('without a switch the six general boxes remain', () => {
  expect(show(false).map(({ libelle }) => libelle)).toEqual([
    'Boîte de réception',
    'Non lus',
    'Tous les messages',
    'Conversations',
    'Favoris',
    'À traiter',
  ]);
});

test('with every switch there are fourteen boxes, each with its counter, and both mail boxes are split', () => {
  const boites = show(true);
  expect(boites.map(({ name }) => name).join(' ')).toBe(
    'boiteRec nonLus tous conversation courrier MSS MSSPatient teleExpertise demandeAppui resultat evenement dgsUrgent favoris aTraiter',
  );
  expect(boites.map(({ menu }) => menu).sort()).toEqual(
    getDisplayedBoite()
      .map(({ libelle }) => libelle)
      .sort(),
  );
  expect(boites.flatMap(({ sousBoites = [] }) => sousBoites).map(({ name, options }) => [name, options])).toEqual([
    ['MSSRecu', { type: 'MSS', recuOnly: true, envoyeOnly: false }],
    ['MSSEnvoye', { type: 'MSS', recuOnly: false, envoyeOnly: true }],
    ['MSSPatientRecu', { type: 'MSSPatient', recuOnly: true, envoyeOnly: false }],
    ['MSSPatientEnvoye', { type: 'MSSPatient', recuOnly: false, envoyeOnly: true }],
  ]);
  expect(show(true, { isSousBoitesMSS: false }).map(({ name }) => name)).toContain('echangePatient');
});
