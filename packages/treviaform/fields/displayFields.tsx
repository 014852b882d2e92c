import { Text, View } from 'react-native';

import { removeCDATA } from '../base/html';
import { Button, Input } from '../look/controls';
import { useStyles, useTranslate } from '../look/hooks';
import { useKit } from '../look/kit';
import type { FieldProps } from './fieldProps';

export function FormulaRN({ state, label }: FieldProps) {
  const styles = useStyles();
  return (
    <View style={styles.treviaFormulaRNContainer}>
      <Input
        label={label}
        readOnly
        value={state.currentValue ?? (state.error ? '' : '0')}
        style={styles.treviaFormulaRNTextInput}
      />
    </View>
  );
}

export function LabelRN({ field }: FieldProps) {
  const { HtmlText } = useKit();
  const html = field.read('labelText');
  return html ? <HtmlText html={removeCDATA(html) || '<br/>'} fontSize={16} /> : null;
}

/** A button. Templates give it no action. */
export function ButtonRN({ field, state }: FieldProps) {
  const t = useTranslate();
  return <Button text={t(field.read('@buttonText'))} disabled={state.isReadOnly} />;
}

export function NonImplementeRN({ field }: FieldProps) {
  const styles = useStyles();
  return <Text style={styles.emptyMessage}>{`Le champ ${field.varOptions.type ?? ''} n'est pas implémenté`}</Text>;
}
