/*
 * Shows at most one message about the last search, chosen from two values of the search state. The
 * request to be more precise comes before anything about widening. A widening value then gives
 * either a link that widens the search or a note that this was done; with any other value nothing
 * is drawn.
 */
import { StyleSheet, Text } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { SpokenText } from '@/ui/spoken/SpokenText';
import { BLACK, middle, TEXT_GREY } from '@/ui/styles/shared';
import { ELARGISSEMENT_RECHERCHE_WHERE } from '../constants';
import { elargirRecherche } from './searchActions';

/**
 * Used as the visible text and as the button's label, so that both say the same.
 */
const WIDEN = 'Elargir la zone de recherche';
const LINK_HEIGHT = 30;

/** Tells the result of the last search, below the form. */
export function SearchMessage() {
  const dispatch = useCommonDispatch();
  const isVague = useCommonSelector(({ search }) => search.showMessageMoreSearch);
  const widening = useCommonSelector(({ search }) => search.showMessageMoreResult);

  // Tested first: while this is set, the link and the note stay hidden whatever `widening` holds.
  if (isVague) {
    return <SpokenText style={[styles.text, styles.vague]}>Merci de préciser votre recherche</SpokenText>;
  }
  // Here widening is left to the user: the link dispatches `elargirRecherche`. In the case of
  // `VIDE` below, there is a text and nothing to press.
  if (widening === ELARGISSEMENT_RECHERCHE_WHERE.INSUFFISANT) {
    return (
      <Touchable
        label={WIDEN}
        drawnSize={LINK_HEIGHT}
        onPress={() => void dispatch(elargirRecherche())}
        style={styles.link}
      >
        <Text style={styles.underlined}>{WIDEN}</Text>
      </Touchable>
    );
  }
  if (widening !== ELARGISSEMENT_RECHERCHE_WHERE.VIDE) return null;
  return <Text style={styles.text}>Aucun résultat sur le lieu sélectionné, la zone de recherche a été élargie</Text>;
}

const styles = StyleSheet.create({
  text: { textAlign: 'center', color: TEXT_GREY },
  vague: { color: '#d00000' },
  link: { ...middle, minHeight: LINK_HEIGHT },
  underlined: { textDecorationLine: 'underline', color: BLACK },
});
