import { useState } from 'react';
import { FlatList, Text, TextInput, View } from 'react-native';

import { registerApp } from '@/platform/registration';
import { SelectableListScreen } from '@/ui/list/SelectableListScreen';

const PEOPLE = Array.from({ length: 5000 }, (_, index) => ({
  Id: index + 1,
  FullName: `Personne ${index + 1} de Bourg-Vermeil`,
  Details: 'Infirmerie des Trois Collines',
}));

const PARAMETERS = {
  listToDisplay: PEOPLE,
  search: true,
  searchCriterias: [{ type: 'input', value: 'nom' }],
  searchFunction: () => PEOPLE,
  multiselect: true,
  validateFunction: () => undefined,
};
const NAVIGATION = { goBack: () => undefined, setParams: () => undefined };

/** The least that a searchable list can be. */
function BareList() {
  const [text, setText] = useState('');
  return (
    <View style={{ flex: 1 }}>
      <TextInput placeholder="Rechercher" value={text} onChangeText={setText} style={{ height: 44 }} />
      <FlatList
        data={PEOPLE}
        keyExtractor={({ Id }) => String(Id)}
        renderItem={({ item }) => (
          <View style={{ height: 76 }}>
            <Text>{item.FullName}</Text>
            <Text>{item.Details}</Text>
          </View>
        )}
      />
    </View>
  );
}

function Page() {
  if (window.location.hash === '#bare') return <BareList />;
  return <SelectableListScreen route={{ params: PARAMETERS }} navigation={NAVIGATION} />;
}

registerApp('Bench', Page);
