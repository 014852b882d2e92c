/*
 * Draws the search form with its fields for person, place and profession, and one list of
 * suggestions for the field in use. Typing asks `useSuggestions` for proposals, which are read
 * back from the store and turned into rows that know what a press does. Chosen places and
 * professions live in the store and replace their field with a tag, while the text typed to find
 * them is local. Pressing the search button gathers all of it into criteria, stores them and then
 * starts the search.
 */
import { useState } from 'react';
import { StyleSheet, Text, View, type ViewStyle } from 'react-native';

import type { LieuSuggestion, ProfessionSuggestion } from '@/api/v1/ProfessionnelClient.types';
import { COLORS } from '@/core/config/colors';
import {
  _isAutocompleteRecherchePS,
  _isFileActiveDistancePatientTab,
  _isMSSMessages,
  _isSearchWithoutSelectionAvailable,
  isProfessionFieldAvailable,
  labelSearchPlaceholderLocation,
  labelSearchPlaceholderProfession,
  labelSearchPlaceholderPS,
} from '@/core/config/featureSwitchboard';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { NOUVEAU_MSS, type WorkflowType } from '@/core/workflowTypes';
import { keyboard } from '@/platform/keyboard';
import { Touchable } from '@/ui/buttons/Touchable';
import { MaterialGlyph } from '@/ui/icons/MaterialGlyph';
import { fill, middle, PALE_GREY, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { getNameLine, joinDashed, type PsSuggestion } from '../lists/listes.rules';
import { getIdTechPs } from '../presence/presence.rules';
import { FiltrePS } from './FiltrePS';
import { getSearchCriterias } from './search.rules';
import { resetElargissementRechercheOu, setCurrentLocation, setSearchResult } from './searchActions';
import { SearchMessage } from './SearchMessage';
import {
  setSearchCriterias,
  setSearchProfessionValue,
  setSearchWhereValue,
  setSearchWhoText,
  setShowColleagueInvitation,
} from './searchSlice';
import { SuggestionField } from './SuggestionField';
import { type Suggestion, SuggestionList } from './SuggestionList';
import { Tag } from './Tag';
import { type Field, useSuggestions } from './useSuggestions';

interface SearchPSProps {
  workflowType?: WorkflowType;
  /** Called when a person is chosen among the suggestions. */
  addDestinataire: (ps: PsSuggestion) => void;
}

const GAP = 6;
const AROUND_ME = 30;
/**
 * `line` uses this as its least height, and the places below are computed from it.
 */
const ROW_HEIGHT = TOUCH_SIZE + 2;
/**
 * Padding above the first row, the row itself and 2 of air. If `TOUCH_SIZE` were 48, a row would
 * take 50 and the list would begin at 58, with the row ending at 56.
 */
const UNDER_ROW = GAP + ROW_HEIGHT + 2;
/**
 * Where the list opens for each field, measured from the parent that the form shares with it. The
 * left edge of `who` skips the form's padding, the filter's 40 and one gap: 6 + 40 + 6 = 52. The
 * profession stands in the second row, so its list starts at twice `UNDER_ROW`. A change of the
 * form's padding, gaps or row heights must be carried over here.
 */
const PLACES: Record<Field, ViewStyle> = {
  who: { top: UNDER_ROW, left: 40 + 2 * GAP },
  where: { top: UNDER_ROW, right: GAP },
  profession: { top: 2 * UNDER_ROW, left: GAP },
};

/**
 * The search form. It must stand first in its screen, and its suggestions beside it rather than inside: Android doesn't
 * scroll what reaches beyond its parent.
 */
export function SearchPS({ workflowType, addDestinataire }: SearchPSProps) {
  const dispatch = useCommonDispatch();
  const search = useCommonSelector((state) => state.search);
  const hasAutocomplete = useCommonSelector(_isAutocompleteRecherchePS);
  const takesTypedPlace = useCommonSelector(_isSearchWithoutSelectionAvailable);
  const hasAroundMe = useCommonSelector(_isFileActiveDistancePatientTab);
  // Both are needed: the feature and a new message of this type. The form then has no profession
  // field and the search button fills the row.
  const isMail = useCommonSelector(_isMSSMessages) && workflowType === NOUVEAU_MSS;
  // Unlike the text for the person, this stays out of the store: until a search is run, a typed
  // place is no more than a means to get suggestions.
  const [whereText, setWhereText] = useState('');
  const [professionText, setProfessionText] = useState('');
  const { open, ask, close, closeAll, watchFocus } = useSuggestions();
  // State rather than a ref: when the first row appears, the form renders again and `onDown` gets
  // the view to focus.
  const [firstSuggestion, setFirstSuggestion] = useState<View | null>(null);

  const { searchWhoText: who, searchWhereSelected: lieu, searchProfessionSelected: profession } = search;
  const displayProfessionField = isProfessionFieldAvailable && !isMail;

  // The text is stored even without autocompletion, since the search itself needs it; only the
  // suggestions are skipped.
  const typeWho = (text: string) => {
    dispatch(setSearchWhoText(text));
    if (hasAutocomplete) ask('who', text);
    dispatch(resetElargissementRechercheOu());
  };
  const typeWhere = (text: string) => {
    setWhereText(text);
    ask('where', text);
  };
  const typeProfession = (text: string) => {
    setProfessionText(text);
    ask('profession', text);
  };

  // Sets the text directly instead of calling `typeWho`, which would ask for suggestions again
  // just after the list was closed.
  const chooseText = (text: string) => {
    close('who');
    dispatch(setSearchWhoText(text));
  };
  const choosePs = (ps: PsSuggestion) => {
    close('who');
    // An expert isn't added at once, but shown in the results: the user may write to him or ask for his opinion.
    if (ps.teleExpert || ps.equipeResource) return void dispatch(setSearchResult(getIdTechPs(ps)));
    // The text has done its work once the person is added, so the field is emptied for the next
    // one. On the way out above, for experts and resource teams, it is left as it was.
    addDestinataire(ps);
    dispatch(setSearchWhoText(''));
  };
  // Serves three cases: a chosen place, `null` to remove the tag, and `null` with `isAroundMe` for
  // a search around the user. The flag is passed on in the first two cases as well, as false, so
  // that picking a place or removing the tag also withdraws the search around the user.
  const chooseLieu = (chosen: LieuSuggestion | null, isAroundMe = false) => {
    typeWhere('');
    dispatch(setSearchWhereValue(chosen));
    void dispatch(setCurrentLocation(isAroundMe));
    dispatch(resetElargissementRechercheOu());
  };
  // With `null` it removes the tag, and the empty field comes back.
  const chooseProfession = (chosen: ProfessionSuggestion | null) => {
    typeProfession('');
    dispatch(setSearchProfessionValue(chosen));
  };

  // What happens to the typed text when the user leaves a field. The person's text is kept, as it
  // is searched as typed. A typed place is kept only where the search accepts one that wasn't
  // chosen from the list; otherwise it is emptied, so that the form doesn't show a place that
  // wouldn't count. A profession must be chosen, so its text goes.
  const leave: Record<Field, () => void> = {
    who: () => close('who'),
    where: () => (takesTypedPlace ? close('where') : typeWhere('')),
    profession: () => typeProfession(''),
  };
  const focusOf = (field: Field) => ({
    ...watchFocus(field, leave[field]),
    // Moves the focus into the list, provided the open list belongs to this field and its first
    // row is mounted.
    onDown: () => open?.field === field && firstSuggestion?.focus(),
  });

  // The criteria are stored first because `setSearchResult` is given none here. The search isn't
  // awaited: the suggestions and the keyboard go away at once, while the answer is still on its
  // way.
  const runSearch = () => {
    // Where typed places aren't accepted, an empty text is passed, and a chosen `lieu` is all that
    // can limit the search by place.
    const typedPlace = takesTypedPlace ? whereText : '';
    dispatch(setSearchCriterias(getSearchCriterias({ who, lieu, typedPlace, profession })));
    void dispatch(setSearchResult());
    dispatch(setShowColleagueInvitation(true));
    closeAll();
    keyboard.dismiss();
  };

  // Before the first answer there are no proposals; the empty object makes the three lists
  // undefined, which `offer` turns into empty sections.
  const { texteSuggestions, personnePhysiqueSuggestions, serviceSuggestions } = search.searchWhoPropositions ?? {};
  // One list of sections for each field, in the order of display. For a person, these are ready
  // texts, then persons, then services. Choosing a text only completes the field, whereas the
  // other two go through `choosePs`.
  const sections: Record<Field, Suggestion[][]> = {
    who: [
      offer(texteSuggestions, (label) => ({ label }), chooseText),
      offer(
        personnePhysiqueSuggestions,
        (ps) => ({ label: getNameLine(ps), detail: joinDashed(ps.specialite, ps.villeCP) }),
        choosePs,
      ),
      offer(serviceSuggestions, byName, choosePs),
    ],
    where: [offer(search.searchWherePropositions, byName, chooseLieu)],
    profession: [offer(search.searchProfessionPropositions, byName, chooseProfession)],
  };

  // The list takes the same `leave` handlers as the open field, through `watchFocus`, because the
  // focus may move from the field into its suggestions.
  return (
    <>
      <View style={styles.form}>
        <View style={styles.line}>
          <FiltrePS workflowType={workflowType} />
          <SuggestionField
            label={labelSearchPlaceholderPS}
            value={who ?? ''}
            onChange={typeWho}
            onSubmit={runSearch}
            {...focusOf('who')}
          />
          <View style={styles.where}>
            {lieu || search.searchWithCurrentLocation ? (
              <Tag
                libelle={lieu?.nom ?? 'AUTOUR DE MOI'}
                prefixIcon={lieu ? undefined : 'my-location'}
                backgroundColor="PRIMARY"
                closeFunction={() => chooseLieu(null)}
              />
            ) : (
              <>
                <SuggestionField
                  label={labelSearchPlaceholderLocation}
                  value={whereText}
                  onChange={typeWhere}
                  {...focusOf('where')}
                />
                {hasAroundMe && (
                  <Touchable
                    label="Rechercher autour de moi"
                    drawnSize={AROUND_ME}
                    onPress={() => chooseLieu(null, true)}
                    style={styles.aroundMe}
                  >
                    <MaterialGlyph name="my-location" size={22} color={TEXT_GREY} />
                  </Touchable>
                )}
              </>
            )}
          </View>
        </View>
        <View style={styles.line}>
          {displayProfessionField &&
            (profession ? (
              <Tag libelle={profession.nom} backgroundColor="PRIMARY" closeFunction={() => chooseProfession(null)} />
            ) : (
              <SuggestionField
                label={labelSearchPlaceholderProfession ?? ''}
                value={professionText}
                onChange={typeProfession}
                {...focusOf('profession')}
              />
            ))}
          <Touchable label="Rechercher" onPress={runSearch} style={[styles.button, !displayProfessionField && fill]}>
            <MaterialGlyph name="search" size={20} color={WHITE} />
            <Text style={styles.caption}>Rechercher</Text>
          </Touchable>
        </View>
        <SearchMessage />
      </View>
      {open && (
        <SuggestionList
          {...watchFocus(open.field, leave[open.field])}
          firstRef={setFirstSuggestion}
          sections={sections[open.field]}
          status={open.status}
          style={PLACES[open.field]}
        />
      )}
    </>
  );
}

/**
 * Shared by services, places and professions. It may stand below the component because it isn't
 * read until a render, when the module has been fully evaluated.
 */
const byName = ({ nom }: { nom: string }) => ({ label: nom });

/**
 * Turns entries into rows that carry their own action; a missing list gives an empty section.
 */
function offer<Entry>(
  entries: Entry[] | null | undefined,
  describe: (entry: Entry) => Omit<Suggestion, 'onPress'>,
  choose: (entry: Entry) => void,
): Suggestion[] {
  // `choose` gets the entry and nothing else. Passing more, such as the index or the press event,
  // would reach `isAroundMe` in `chooseLieu` and turn a chosen place into a search around the
  // user.
  return (entries ?? []).map((entry) => ({ ...describe(entry), onPress: () => choose(entry) }));
}

/**
 * `GAP` serves as padding and as the space between rows, as `UNDER_ROW` assumes.
 */
const styles = StyleSheet.create({
  form: { gap: GAP, padding: GAP, backgroundColor: PALE_GREY },
  line: { ...row, alignItems: 'center', gap: GAP, minHeight: ROW_HEIGHT },
  where: { ...row, alignItems: 'center', width: '40%' },
  aroundMe: { ...middle, width: AROUND_ME, height: TOUCH_SIZE },
  button: {
    ...row,
    ...middle,
    gap: 4,
    minWidth: '35%',
    minHeight: TOUCH_SIZE,
    paddingHorizontal: 8,
    borderRadius: 4,
    backgroundColor: COLORS.PRIMARY_DARKER_COLOR,
  },
  caption: { fontSize: 15, fontWeight: 'bold', color: WHITE },
});
