import { Text, View } from 'react-native';

import { FIELDS, getFieldKind } from '../fields/registry';
import { SharedDataRN } from '../fields/SharedDataRN';
import { useObservable, useStyles, useTranslate } from '../look/hooks';
import { useKit } from '../look/kit';
import type { Var, VarState } from '../model/Var';
import { useEngine } from '../store/engineStore';

function getLabelColor({ isRequired, isWarning, isImportant, isReadOnly }: VarState) {
  if (isRequired) return 'colorDanger';
  if (isWarning) return 'colorWarning';
  if (isImportant) return 'colorInfo';
  return isReadOnly ? 'colorDisabled' : undefined;
}

/** The frame of every field: the only component that listens to the field's changes. */
export function VarRN({ field }: { field: Var }) {
  const { SpokenText } = useKit();
  const styles = useStyles();
  const t = useTranslate();
  const state = useObservable(field.currentState);
  const hasSharedData = useEngine(({ options }) => options.displaySharedData === true);
  if (!state.isVisible) return null;

  const label = t(field.read('@labelCustom') || field.varOptions.label);
  const color = getLabelColor(state);
  const { Body, Beside } = FIELDS[getFieldKind(field)];
  const hasHistory = field.read('@sharedDataGraph') === 'true' && field.read('@sharedDataIsActive') === 'true';
  const error = state.error === null ? '' : t(state.error);
  // Who can't see the star and the text beside the field finds them in its name.
  const name = [label, state.isRequired && 'obligatoire', error].filter(Boolean).join(', ');
  const props = { field, state, label: name };

  return (
    <View style={styles.treviaVarRNContainer}>
      <View style={styles.row}>
        <Text style={[styles.treviaVarRNLabel, color && styles[color]]}>{state.isRequired ? `${label} *` : label}</Text>
        {hasSharedData && hasHistory && !state.isReadOnly && <SharedDataRN {...props} label={label} />}
        {Beside && <Beside {...props} />}
      </View>
      {error !== '' && <SpokenText style={styles.colorDanger}>{error}</SpokenText>}
      {Body && <Body {...props} />}
    </View>
  );
}
