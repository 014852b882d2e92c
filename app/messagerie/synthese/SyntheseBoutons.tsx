import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { CheckboxAndText } from '@/ui/checkbox/CheckboxAndText';
import { CheckBoxState } from '@/ui/checkbox/CheckBoxState';
import { DefaultValidateButton } from '@/ui/fields/DefaultValidateButton';
import { BLACK, BORDER_GREY, fill, row, TEXT_GREY, WHITE } from '@/ui/styles/shared';
import { endSynthese } from '../conversation/conversationActions';
import { toggleAllEchanges } from '../conversation/conversationSlice';
import { genererSynthese, isFinalisationSelector } from './genererSynthese';

const HINT = 'Veuillez sélectionner ci-dessus les échanges à inclure dans la synthèse.';
const HALF_DONE = 'La synthèse est générée. Veuillez maintenant finaliser l’expertise.';

function getBoxState(count: number, total: number): CheckBoxState {
  if (count === 0) return CheckBoxState.Unchecked;
  return count === total ? CheckBoxState.Checked : CheckBoxState.Intermediary;
}

/** Replaces the composer while messages are chosen for a synthesis. */
export function SyntheseBoutons() {
  const dispatch = useCommonDispatch();
  const ticks = Object.values(useCommonSelector(({ conversation }) => conversation.selectedEchanges));
  const isBusy = useCommonSelector(({ conversation }) => conversation.isSyntheseBusy);
  const isSent = useCommonSelector(({ conversation }) => conversation.isSyntheseSent);
  const isFinalisation = useCommonSelector(isFinalisationSelector);
  const count = ticks.filter(Boolean).length;
  const button = { disabled: isBusy, ignoreFetch: true, styleTouchableOpacity: styles.button };

  return (
    <View style={styles.bar}>
      <View style={styles.line}>
        <CheckboxAndText
          accessibilityLabel="cocher ou décocher tous les échanges de synthèses"
          state={getBoxState(count, ticks.length)}
          onPress={() => dispatch(toggleAllEchanges())}
        >
          <Text style={styles.count}>{`${count} / ${ticks.length}`}</Text>
        </CheckboxAndText>
        <Text style={styles.hint}>{isSent && !isBusy ? HALF_DONE : HINT}</Text>
        {isBusy && <ActivityIndicator accessibilityLabel="Synthèse en cours" color={COLORS.PRIMARY_COLOR} />}
      </View>
      <View style={styles.line}>
        <DefaultValidateButton
          {...button}
          label="Annuler"
          styleTouchableOpacity={[styles.button, styles.cancel]}
          onPressFn={() => dispatch(endSynthese())}
        />
        <DefaultValidateButton
          {...button}
          label={isFinalisation ? "Finaliser l'expertise" : 'Générer la synthèse'}
          style={fill}
          onPressFn={() => void dispatch(genererSynthese())}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { gap: 10, padding: 12, borderTopWidth: 1, borderTopColor: BORDER_GREY, backgroundColor: WHITE },
  line: { ...row, alignItems: 'center', gap: 12 },
  count: { fontSize: 16, fontWeight: 'bold', color: BLACK },
  hint: { ...fill, color: TEXT_GREY },
  button: { paddingVertical: 12 },
  cancel: { backgroundColor: TEXT_GREY },
});
