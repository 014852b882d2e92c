/*
 * Turns taps on persons and groups into additions to and removals from the host's recipients. The
 * recipients stay with the host: a tap looks the person up in `selectedPS` through `findChosen`,
 * then calls the host's own callbacks. The hook keeps a ref to the host of the last render, which
 * lets its callbacks stay the same while they see current data. Its one piece of state is the
 * inactive person to tell the user about.
 */
import { useCallback, useLayoutEffect, useRef, useState } from 'react';

import type { PsGroupeSuggestion } from '@/api/professionnel.types';
import { STATUT_CONNECTION } from '../constants';
import type { TypeDemande } from '../entry/DemanderExpertiseEquipeRessource';
import { isSameDestinataire } from '../lists/destinataire.rules';
import type { PsSuggestion } from '../lists/listes.rules';
import { addMembres } from '../presence/presence.rules';
import type { ChosenPs, PickerHost } from './picker.types';

type Selection<Chosen extends ChosenPs> = Pick<PickerHost<Chosen>, 'selectedPS' | 'workflowCurrentName'>;

export const findChosen = <Chosen extends ChosenPs>(
  { selectedPS, workflowCurrentName }: Selection<Chosen>,
  ps: PsSuggestion,
) => selectedPS.find((chosen) => isSameDestinataire(chosen, ps, workflowCurrentName));

/**
 * A member with no identifier but `id` gets its `idTechPS` from `addMembres` before the
 * comparison. A group without members counts as selected, since `every` holds for an empty list.
 */
export const isGroupeSelected = (selection: Selection<ChosenPs>, groupe: PsGroupeSuggestion): boolean =>
  addMembres(groupe).membres.every((membre) => findChosen(selection, membre));

/** The actions of the picker's rows. These functions never change, so that a tick doesn't render the other rows. */
export function useSelection<Chosen extends ChosenPs>(host: PickerHost<Chosen>) {
  const latest = useRef(host);
  // Without dependencies, this runs after every render, before the screen is painted, so a tap
  // finds the host that the user sees.
  useLayoutEffect(() => {
    latest.current = host;
  });
  /** The person who was just chosen, if he doesn't use the service. */
  const [inactive, setInactive] = useState<PsSuggestion | null>(null);

  const togglePS = useCallback((ps: PsSuggestion) => {
    const { addDestinataire, removeDestinataire } = latest.current;
    const chosen = findChosen(latest.current, ps);
    if (!chosen) addDestinataire(ps);
    else if (!chosen.forceSelected) removeDestinataire(chosen);
    // Removing a person, or tapping one that is forced, clears the notice.
    setInactive(!chosen && ps.statut === STATUT_CONNECTION.STATUT_USER_INACTIF ? ps : null);
  }, []);

  const toggleGroupe = useCallback((groupe: PsGroupeSuggestion) => {
    const { addDestinataire, removeDestinataire } = latest.current;
    // Decided once, before the loop changes anything. With one of three members chosen it is
    // false: the two others are added and the first stays. With all three chosen, those that
    // aren't forced are removed.
    const isSelected = isGroupeSelected(latest.current, groupe);
    for (const membre of addMembres(groupe).membres) {
      const chosen = findChosen(latest.current, membre);
      if (!chosen) addDestinataire(membre);
      else if (isSelected && !chosen.forceSelected) removeDestinataire(chosen);
    }
  }, []);

  // Does nothing if the host has no `onDemande`.
  const demander = useCallback((type: TypeDemande, ps: PsSuggestion) => latest.current.onDemande?.(type, ps), []);

  return { demander, togglePS, toggleGroupe, inactive };
}
