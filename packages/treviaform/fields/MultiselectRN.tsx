import { useState } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Button, Input } from '../look/controls';
import { useStyles, useTranslate } from '../look/hooks';
import { useKit } from '../look/kit';
import { colors } from '../look/styles';
import { type Entry, readChoices, readKeys } from '../model/listValues';
import { enter, type FieldProps } from './fieldProps';

const TITLE = 'Sélectionner des valeurs';

export function MultiselectRN({ field, state, label }: FieldProps) {
  const { Dialog, Icon, textMatch, Touchable } = useKit();
  const styles = useStyles();
  const t = useTranslate();
  const { height } = useWindowDimensions();
  const [isOpen, setIsOpen] = useState(false);
  const [search, setSearch] = useState('');

  const entries = readChoices(field);
  const selection = readKeys(state.currentValue).flatMap((key) => entries.find((entry) => entry.key === key) ?? []);
  const isFull = selection.length >= (Number(field.read('@maxAllowedSelection')) || 150);
  const found = entries.filter((entry) => textMatch({ label: t(entry.label) }, search, 'label'));
  const underline = state.isRequired
    ? styles.borderBottomColorDanger
    : state.isImportant && styles.borderBottomColorWarning;

  const flip = (entry: Entry) => {
    const next = selection.includes(entry) ? selection.filter((other) => other !== entry) : [...selection, entry];
    setSearch('');
    enter(field, JSON.stringify(next.map(({ key }) => key)), 'MultiselectRN');
  };

  return (
    <View>
      <View style={own.chips}>
        {selection.map((entry, index) => (
          <Touchable
            key={`${index} ${entry.key}`}
            label={`Retirer ${t(entry.label)}`}
            disabled={state.isReadOnly}
            onPress={() => flip(entry)}
            style={styles.listItem}
          >
            <Text style={styles.listItemText}>{t(entry.label)}</Text>
            {!state.isReadOnly && <Icon name="times" size={14} color={colors.danger} />}
          </Touchable>
        ))}
      </View>
      <Button text={TITLE} of={label} onPress={() => setIsOpen(true)} />
      {isOpen && (
        <Dialog title={TITLE} onClose={() => setIsOpen(false)}>
          <Input
            label="Rechercher"
            placeholder="Rechercher"
            value={search}
            readOnly={state.isReadOnly}
            onFocus={() => setSearch('')}
            onChangeText={setSearch}
            style={[styles.textInput, underline]}
          />
          {isFull ? (
            <Text style={styles.emptyMessage}>{"Vous avez atteint le nombre maximal d'entrées."}</Text>
          ) : (
            <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" style={{ maxHeight: height / 2 }}>
              {found.map((entry, index) => (
                <Touchable
                  key={`${index} ${entry.key}`}
                  label={t(entry.label)}
                  isTicked={selection.includes(entry)}
                  disabled={state.isReadOnly}
                  onPress={() => flip(entry)}
                  style={[styles.dividedRow, own.entry, selection.includes(entry) && own.chosen]}
                >
                  <Text style={styles.text}>{t(entry.label)}</Text>
                </Touchable>
              ))}
            </ScrollView>
          )}
        </Dialog>
      )}
    </View>
  );
}

const own = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginTop: 4 },
  entry: { paddingHorizontal: 8 },
  chosen: { backgroundColor: colors.main_light },
});
