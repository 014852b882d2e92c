import { useState } from 'react';
import { Text, View } from 'react-native';

import { ChoiceRow, Input, TreviaCheckbox } from '../look/controls';
import { useStyles, useTranslate } from '../look/hooks';
import {
  acceptsFreeText,
  type Entry,
  FREE_ENTRY,
  isFreeText,
  readChoices,
  readContract,
  readFreeText,
  readKeys,
  writeFreeText,
} from '../model/listValues';
import { enter, type FieldProps } from './fieldProps';

export function CheckboxRN({ field, state, label }: FieldProps) {
  const isTicked = state.currentValue === 'on';
  return (
    <TreviaCheckbox
      label={label}
      checked={isTicked}
      disabled={state.isReadOnly}
      onPress={() => enter(field, isTicked ? 'off' : 'on', 'CheckboxRN')}
    />
  );
}

export function CheckboxListRN({ field, state, label }: FieldProps) {
  const styles = useStyles();
  const t = useTranslate();
  // The text typed for "Autre", kept for the case that the box is ticked again.
  const [putAside, setPutAside] = useState('');

  const hasFreeText = acceptsFreeText(field);
  const written = field.varOptions.specificOptions.choice ? readChoices(field) : readContract(field);
  const entries = hasFreeText ? [...written, FREE_ENTRY] : written;
  const stored = readKeys(state.currentValue);
  const freeItem = hasFreeText ? stored.find(isFreeText) : undefined;
  const freeText = freeItem === undefined ? putAside : readFreeText(freeItem);
  const isTicked = (entry: Entry) => (entry === FREE_ENTRY ? freeItem !== undefined : stored.includes(entry.key));

  const write = (ticked: Entry[], text: string) => {
    setPutAside(text);
    const items = ticked.map((entry) => (entry === FREE_ENTRY ? writeFreeText(text) : entry.key));
    enter(field, JSON.stringify(items), 'CheckboxListRN');
  };
  const flip = (flipped: Entry) =>
    write(
      entries.filter((entry) => isTicked(entry) !== (entry === flipped)),
      freeText,
    );

  return (
    <View role="group" aria-label={label}>
      {entries
        // An answer stays in sight when its choice is no longer offered.
        .filter((entry) => entry.label && (!entry.isHidden || isTicked(entry)))
        .map((entry, index) => (
          <ChoiceRow
            key={index}
            label={t(entry.label)}
            accessibilityHint={label}
            checked={isTicked(entry)}
            disabled={state.isReadOnly}
            onPress={() => flip(entry)}
            style={styles.checkboxlistRNTouchable}
          >
            <Text style={styles.checkboxlistRNText}>{t(entry.label)}</Text>
          </ChoiceRow>
        ))}
      {freeItem !== undefined && (
        <Input
          label={`${label} : Précisions`}
          placeholder="Précisions"
          value={freeText}
          readOnly={state.isReadOnly}
          onChangeText={(text) => write(entries.filter(isTicked), text)}
          style={styles.checkboxlistRNFreeText}
        />
      )}
    </View>
  );
}
