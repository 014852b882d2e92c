/*
 * Shows the current filter as a coloured square and, after a tap, the list of filters just below
 * it. The chosen filter lives in the search state of the store, where the rest of the search can
 * read it; the component itself holds no more than the list's place. A tap measures the button,
 * the measured place opens the list, and a choice closes it and goes to the store.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { _moduleRechercheExpertRessource } from '@/core/config/featureSwitchboard';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import type { WorkflowType } from '@/core/workflowTypes';
import { Touchable } from '@/ui/buttons/Touchable';
import { Choice } from '@/ui/checkbox/Choice';
import { Glyph } from '@/ui/icons/Glyph';
import { MaterialGlyph } from '@/ui/icons/MaterialGlyph';
import { measurePlace } from '@/ui/menu/measurePlace';
import { Backdrop } from '@/ui/overlays/Backdrop';
import { ScreenLayer } from '@/ui/overlays/ScreenLayer';
import { BLACK, middle, row, shadow, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import type { FiltreRecherche } from '../constants';
import { getFiltres } from './search.rules';
import { setFiltreSelectedValue } from './searchSlice';

/**
 * Side of the square, also given to the button as its drawn size. `SearchPS` counts on the same 40
 * when it places the suggestions beside this button, so the two must change together.
 */
const SIDE = 40;

/** Chooses whom the search looks for. */
export function FiltrePS({ workflowType }: { workflowType?: WorkflowType }) {
  const dispatch = useCommonDispatch();
  const chosen = useCommonSelector(({ search }) => search.filtreSelectedValue);
  const hasExperts = useCommonSelector(_moduleRechercheExpertRessource);
  // The measured view has `collapsable={false}`: Android may otherwise drop a view that only wraps
  // others, and there would be nothing to measure.
  const button = useRef<View>(null);
  // Both the place of the list and whether it is open: null means closed.
  const [place, setPlace] = useState<{ top: number; left: number } | null>(null);

  // The list appears once the measure has come back, 4 below the button: with y = 100 and a height
  // of 40, its top is 144.
  const open = () => measurePlace(button.current, ({ x, y, height }) => setPlace({ top: y + height + 4, left: x }));
  const close = () => setPlace(null);

  return (
    <View ref={button} collapsable={false}>
      <Touchable label={`Filtre : ${chosen.libelle}`} aria-expanded={place !== null} drawnSize={SIDE} onPress={open}>
        <Square filtre={chosen} />
      </Touchable>
      {place && (
        <ScreenLayer label="Filtres de la recherche" onClose={close}>
          <Backdrop color="#00000022" onPress={close} />
          <View role="radiogroup" style={[styles.list, place]}>
            {getFiltres(workflowType, hasExperts).map((filtre) => (
              <Choice
                key={filtre.value}
                role="radio"
                label={filtre.libelle}
                isOn={filtre.value === chosen.value}
                onPress={() => {
                  // The list closes even if the filter tapped is the one already chosen. No search
                  // is started from here.
                  close();
                  dispatch(setFiltreSelectedValue(filtre));
                }}
                style={styles.line}
              >
                <Square filtre={filtre} />
                <Text style={[styles.text, filtre.value === chosen.value && styles.chosen]}>{filtre.libelle}</Text>
              </Choice>
            ))}
          </View>
        </ScreenLayer>
      )}
    </View>
  );
}

/**
 * A filter names its icon in one of two icon sets, hence the two optional fields; with neither,
 * the coloured square stays empty.
 */
function Square({ filtre: { iconeMaterial, iconeFont, colorBackgroundIcone } }: { filtre: FiltreRecherche }) {
  return (
    <View style={[styles.square, { backgroundColor: colorBackgroundIcone }]}>
      {iconeMaterial && <MaterialGlyph name={iconeMaterial} size={26} color={WHITE} />}
      {iconeFont && <Glyph name={iconeFont} solid size={20} color={WHITE} />}
    </View>
  );
}

/**
 * `list` has no top or left of its own: they come from `place`, which is merged after it.
 */
const styles = StyleSheet.create({
  square: { ...middle, width: SIDE, height: SIDE, borderRadius: 4 },
  list: {
    ...shadow(0.3, 6, 0, 2, 6),
    position: 'absolute',
    maxWidth: '90%',
    padding: 4,
    borderRadius: 6,
    backgroundColor: WHITE,
  },
  line: { ...row, alignItems: 'center', gap: 10, minHeight: TOUCH_SIZE, paddingRight: 10 },
  text: { flexShrink: 1, fontSize: 15, color: BLACK },
  chosen: { fontWeight: 'bold' },
});
