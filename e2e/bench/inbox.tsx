import { useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';

import { registerApp } from '../../app/platform/registration';

/** The texts of a row, as the inbox shows them. */
export interface Texts {
  title: string;
  date: string;
  text: string;
  patient?: string;
}

/** The neighbour of the inbox: a bare list of the same texts, which asks for them in the same way. */
function BareList() {
  const [rows, setRows] = useState<Texts[]>([]);
  const load = async (count: number) => {
    const answer = await fetch(`/texts?count=${count}`);
    setRows((await answer.json()) as Texts[]);
  };
  Object.assign(window, { load });

  return (
    <FlatList
      data={rows}
      keyExtractor={(_, index) => String(index)}
      renderItem={({ item: { title, date, text, patient } }) => (
        <View style={styles.row}>
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          <Text numberOfLines={1}>{date}</Text>
          <Text numberOfLines={1}>{text}</Text>
          {patient && <Text numberOfLines={1}>{patient}</Text>}
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 80, borderBottomWidth: 1 },
  title: { fontSize: 18, fontWeight: 'bold' },
});

registerApp('BareList', BareList);
