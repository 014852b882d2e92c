import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { asRecords, readOwn, readText } from '../base/records';
import { TreviaCommunicator } from '../base/TreviaCommunicator';
import { Input } from '../look/controls';
import { useNewest, useStyles } from '../look/hooks';
import { useKit } from '../look/kit';
import { useCall } from '../store/engineStore';
import { enter, type FieldProps, getUnderline } from './fieldProps';

const readSuggestions = (answer: unknown) =>
  asRecords(readOwn(answer, 'data')).flatMap((item) => readText(item, 'Libelle') ?? []);

export function TextRN({ field, state, label }: FieldProps) {
  const { CutNotice, fitText, Touchable } = useKit();
  const styles = useStyles();
  const call = useCall();
  const askNewest = useNewest();
  const [suggestions, setSuggestions] = useState<string[]>([]);
  const isMultiline = field.varOptions.type === 'multiline';
  const method = field.read('@autocompletemethod');
  const longest = parseInt(field.read('@maxlength') ?? '', 10) || Infinity;
  const [cut, setCut] = useState<string>();
  const offered = state.isReadOnly ? [] : suggestions.filter((text) => text !== state.currentValue);

  // With its own `maxLength` the text field would cut without telling.
  const change = (typed: string) => {
    const text = fitText(state.currentValue ?? '', typed, longest);
    setCut(text === typed ? undefined : text);
    enter(field, text, 'TextRN');
    if (!method) return;
    askNewest(
      call('GetData', { method, text }),
      (answer) => setSuggestions(readSuggestions(answer)),
      (error) => TreviaCommunicator.logError('TextRN - GetData', error),
    );
  };

  return (
    <View>
      <Input
        label={label}
        placeholder="Saisir une valeur"
        value={state.currentValue ?? ''}
        readOnly={state.isReadOnly}
        multiline={isMultiline}
        onChangeText={change}
        style={[styles.textInput, isMultiline && own.lines, getUnderline(state, styles)]}
      />
      {cut !== undefined && cut === state.currentValue && <CutNotice limit={longest} />}
      {offered.length > 0 && (
        <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" style={own.suggestions}>
          {offered.map((text, index) => (
            <Touchable
              key={`${index} ${text}`}
              isSudden
              label={text}
              onPress={() => change(text)}
              style={styles.dividedRow}
            >
              <Text style={styles.listItemText}>{text}</Text>
            </Touchable>
          ))}
        </ScrollView>
      )}
    </View>
  );
}

const own = StyleSheet.create({
  lines: { minHeight: 72, paddingVertical: 8, textAlignVertical: 'top' },
  suggestions: { maxHeight: 300 },
});
