/*
 * Makes the actions that load suggestions for the who, where and profession fields. Each one sends
 * its request through the picker's `ask` under its own name, stores the answer in the search slice
 * and returns whether it did. `useSuggestions` dispatches null to clear a field, then the text
 * after the pause.
 */
import type { UnknownAction } from '@reduxjs/toolkit';

import { readName } from '@/core/helpers/typed';
import { plainAction } from '@/core/store/plainAction';
import { FILTRES_VALUES } from '../constants';
import { getPicker } from '../pickerVisit';
import { RecherchePSService } from './RecherchePSService';
import { filtrerPPouService } from './search.rules';
import {
  type SearchState,
  setSearchProfessionPropositionsAction,
  setSearchWherePropositionsAction,
  setSearchWhoPropositionsAction,
} from './searchSlice';

const DEFAULT_COUNT = 10;

type Ask<Answer> = (text: string, count: number, search: SearchState) => Promise<Answer | null | undefined>;

/**
 * Makes the action that loads the suggestions for a field. With null it clears them, and drops a running request. Its
 * result tells whether suggestions were stored.
 */
const suggest =
  <Answer>(name: string, ask: Ask<Answer>, store: (answer: Answer | null) => UnknownAction) =>
  (text: string | null) =>
    plainAction({ name }, async (dispatch, getState) => {
      const { search } = getState();
      if (text === null) {
        // Asking again under the same name displaces the running request, whose late answer would
        // otherwise refill the field cleared below.
        void getPicker()?.ask(name, Promise.resolve());
        dispatch(store(null));
        return false;
      }
      // A limit of 0 is replaced by 10 too, not just a missing one.
      const count = search.settingsRecherche?.LimiteSuggestionsMobile || DEFAULT_COUNT;
      // Without a picker the arguments aren't evaluated either, so no request is sent.
      const answer = await getPicker()?.ask(name, ask(readName(text), count, search));
      // An older service answers with an empty text when it finds nothing.
      if (answer) dispatch(store(answer.value || null));
      // Tests the wrapper, not its value: an answer that was stored as null still counts.
      return Boolean(answer);
    });

export const setWhoPropositions = suggest(
  'setWhoPropositions',
  async (text, count, { filtreSelectedValue: filtre }) => {
    const isExpert = filtre.value === FILTRES_VALUES.FILTRE_EXPERT.value;
    const isResourceTeam = filtre.value === FILTRES_VALUES.FILTRE_EQUIPE_RESSOURCE.value;
    const answer = await RecherchePSService.queryWho(text, isExpert, isResourceTeam, 0, count);
    return answer && filtrerPPouService(answer, filtre);
  },
  setSearchWhoPropositionsAction,
);

/**
 * The service's method is passed on bare, so it must work without `this`.
 */
export const setWherePropositions = suggest(
  'setWherePropositions',
  RecherchePSService.queryWhere,
  setSearchWherePropositionsAction,
);

export const setProfessionPropositions = suggest(
  'setProfessionPropositions',
  RecherchePSService.queryProfession,
  setSearchProfessionPropositionsAction,
);
