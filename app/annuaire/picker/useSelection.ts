import { useCallback, useLayoutEffect, useRef, useState } from 'react';

import type { PsGroupeSuggestion } from '@/api/professionnel.types';
import { isSameId } from '@/core/ids';
import { STATUT_CONNECTION } from '../constants';
import type { TypeDemande } from '../entry/DemanderExpertiseEquipeRessource';
import type { PsSuggestion } from '../lists/listes.rules';
import { addMembres, getIdTechPs } from '../presence/presence.rules';
import type { ChosenPs, PickerHost } from './picker.types';

export const findChosen = <Chosen extends ChosenPs>(selected: readonly Chosen[], ps: PsSuggestion) =>
  selected.find((chosen) => isSameId(getIdTechPs(chosen), getIdTechPs(ps)));

export const isGroupeSelected = (selected: readonly ChosenPs[], groupe: PsGroupeSuggestion): boolean =>
  addMembres(groupe).membres.every((membre) => findChosen(selected, membre));

/** The actions of the picker's rows. These functions never change, so that a tick doesn't render the other rows. */
export function useSelection<Chosen extends ChosenPs>(host: PickerHost<Chosen>) {
  const latest = useRef(host);
  useLayoutEffect(() => {
    latest.current = host;
  });
  /** The person who was just chosen, if he doesn't use the service. */
  const [inactive, setInactive] = useState<PsSuggestion | null>(null);

  const togglePS = useCallback((ps: PsSuggestion) => {
    const { selectedPS, addDestinataire, removeDestinataire } = latest.current;
    const chosen = findChosen(selectedPS, ps);
    if (!chosen) addDestinataire(ps);
    else if (!chosen.forceSelected) removeDestinataire(chosen);
    setInactive(!chosen && ps.statut === STATUT_CONNECTION.STATUT_USER_INACTIF ? ps : null);
  }, []);

  const toggleGroupe = useCallback((groupe: PsGroupeSuggestion) => {
    const { selectedPS, addDestinataire, removeDestinataire } = latest.current;
    const isSelected = isGroupeSelected(selectedPS, groupe);
    for (const membre of addMembres(groupe).membres) {
      const chosen = findChosen(selectedPS, membre);
      if (!chosen) addDestinataire(membre);
      else if (isSelected && !chosen.forceSelected) removeDestinataire(chosen);
    }
  }, []);

  const demander = useCallback((type: TypeDemande, ps: PsSuggestion) => latest.current.onDemande?.(type, ps), []);

  return { demander, togglePS, toggleGroupe, inactive };
}
