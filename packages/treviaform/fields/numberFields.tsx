import { Text, View } from 'react-native';

import { Input } from '../look/controls';
import { useStyles, useTranslate } from '../look/hooks';
import { useKit } from '../look/kit';
import { colors } from '../look/styles';
import { enter, type FieldProps, getUnderline } from './fieldProps';
import { checkNumber, normalizeNumber } from './number.rules';

export function NumberRN({ field, state, label }: FieldProps) {
  const styles = useStyles();
  const t = useTranslate();
  const isDecimal = field.varOptions.control === 'decimal';
  const unit = t(field.read('@displayUnity'));
  const rules = { isDecimal, min: field.read('@min'), max: field.read('@max'), decimals: field.read('@nombreDecimal') };

  // A refused number is stored all the same, as it was typed.
  const change = (text: string) => {
    field.setError(checkNumber(text, rules));
    enter(field, text, 'NumberRN');
  };

  return (
    <View style={styles.row}>
      <Input
        label={label}
        accessibilityHint={unit || undefined}
        inputMode={isDecimal ? 'decimal' : 'numeric'}
        value={state.currentValue ?? ''}
        readOnly={state.isReadOnly}
        onChangeText={change}
        style={[styles.treviaTextRNInput, state.error ? styles.borderBottomColorDanger : getUnderline(state, styles)]}
      />
      {unit !== '' && <Text style={styles.treviaNumberRNUnit}>{unit}</Text>}
    </View>
  );
}

const orElse = (number: number, otherwise: number) => (Number.isFinite(number) ? number : otherwise);

export function SliderRN({ field, state, label }: FieldProps) {
  const { Slider } = useKit();
  const styles = useStyles();
  const min = orElse(parseInt(field.read('@min') ?? '', 10), 0);
  const max = orElse(parseInt(field.read('@max') ?? '', 10), 100);

  return (
    <View>
      <View style={[styles.row, { gap: 8 }]}>
        <Text style={styles.text}>{min}</Text>
        <View style={styles.fill}>
          <Slider
            label={label}
            value={orElse(parseFloat(normalizeNumber(state.currentValue ?? '')), 0)}
            min={min}
            max={max}
            step={field.varOptions.control === 'integer' ? 1 : 0}
            color={colors.main}
            isDisabled={state.isReadOnly}
            onChange={(position) => enter(field, String(position), 'SliderRN')}
          />
        </View>
        <Text style={styles.text}>{max}</Text>
      </View>
      {/* A slider that nobody has moved shows 0, but has no answer yet. */}
      <Text style={styles.text}>{`Valeur sélectionnée : ${state.currentValue || 'aucune'}`}</Text>
    </View>
  );
}
