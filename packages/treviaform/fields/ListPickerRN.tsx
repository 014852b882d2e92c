import { Text, View } from 'react-native';

import { Input, TreviaPicker } from '../look/controls';
import { useStyles, useTranslate } from '../look/hooks';
import { acceptsFreeText, FREE_ENTRY, isFreeText, readChoices, readFreeText, writeFreeText } from '../model/listValues';
import { enter, type FieldProps, getAttention } from './fieldProps';

const NOTHING_TO_CHOOSE = 'Aucune donnée à sélectionner';

export function ListPickerRN({ field, state, label }: FieldProps) {
  const styles = useStyles();
  const t = useTranslate();
  const value = state.currentValue ?? '';
  const hasFreeText = acceptsFreeText(field);
  const isOther = hasFreeText && isFreeText(value);
  const choices = readChoices(field);
  const shown = choices.filter(({ key, isHidden }) => key && (!isHidden || key === value));
  const entries = hasFreeText ? [...shown, FREE_ENTRY] : shown;
  const attention = getAttention(state);
  const blankLabel = t(choices.find(({ key }) => !key)?.label) || 'Sélectionner une valeur';
  const write = (next: string) => enter(field, next, 'ListPickerRN');

  if (entries.length === 0) return <Text style={styles.emptyMessage}>{NOTHING_TO_CHOOSE}</Text>;

  return (
    <View>
      <TreviaPicker
        label={label}
        placeholder={blankLabel}
        listItem={entries.map((entry) => ({ Label: t(entry.label), Value: entry.key }))}
        selectedValue={isOther ? FREE_ENTRY.key : value}
        // Choosing "Autre" again must not delete the text typed for it.
        returnSelected={(key) => !(isOther && key === FREE_ENTRY.key) && write(String(key))}
        enabled={!state.isReadOnly}
        style={[styles.treviaListPickerRN, attention && styles[`borderColor${attention}`]]}
        styleText={styles.treviaListPickerRNItem}
      />
      {isOther && (
        <Input
          label={`${label} : Précisions`}
          placeholder="Précisions"
          value={readFreeText(value)}
          readOnly={state.isReadOnly}
          onChangeText={(text) => write(writeFreeText(text))}
          style={styles.textInput}
        />
      )}
    </View>
  );
}
