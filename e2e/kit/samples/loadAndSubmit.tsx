import { NavigationContainer, NavigationIndependentTree } from '@react-navigation/native';
import { useState } from 'react';
import { Text, View } from 'react-native';

import type { ScreenProps } from '@/core/navigation/routes';
import { check, RouteStack, type RouteTable } from '@/shell/navigation/routeTable';
import { SwitchRow } from '@/ui/checkbox/SwitchRow';
import { InputComponent } from '@/ui/fields/InputComponent';
import { LoadedList } from '@/ui/load/LoadedList';
import { useLoad } from '@/ui/load/useLoad';
import { useSubmit } from '@/ui/submit/useSubmit';
import type { Samples } from './Samples';
import { Trigger } from './Trigger';

const notes: string[] = [];
const slowly = () => new Promise((resolve) => setTimeout(resolve, 600));

async function getNotes() {
  await slowly();
  return [...notes];
}

async function addNote(text: string, isRefused: boolean) {
  await slowly();
  if (isRefused) throw Object.assign(new Error('403'), { response: { data: { Message: 'Ce dossier est fermé.' } } });
  return notes.push(text);
}

function NotesScreen({ navigation }: ScreenProps<'Task'>) {
  const load = useLoad({ name: 'getNotes', ask: getNotes, refreshOn: 'notesRefresh' });
  return (
    <>
      <Trigger label="Écrire une note" onPress={() => navigation.navigate('AddNote', {})} />
      <LoadedList
        load={load}
        items={load.value ?? []}
        texts={{ empty: 'Aucune note' }}
        renderItem={(note) => <Text>Note : {note}</Text>}
      />
    </>
  );
}

function NoteScreen(props: ScreenProps<'AddNote'>) {
  const [text, setText] = useState('');
  const [isRefused, setIsRefused] = useState(false);

  useSubmit(props, {
    validate: (submit) =>
      submit({
        name: 'addNote',
        creates: true,
        refreshes: 'notesRefresh',
        send: () => addNote(text, isRefused),
        success: 'Note ajoutée',
        closes: true,
      }),
  });

  return (
    <>
      <InputComponent title="Texte de la note" value={text} onChange={setText} />
      <SwitchRow label="Le serveur refuse" value={isRefused} onChange={setIsRefused} />
    </>
  );
}

const ROUTES: RouteTable = {
  Task: { screen: () => NotesScreen, title: 'Notes' },
  AddNote: { screen: () => NoteScreen, title: 'Nouvelle note', buttons: [check('validate', 'Valider la note')] },
};

const HEADER = { headerStyle: { backgroundColor: '#333' }, headerTintColor: 'white', cardStyle: { flex: 1 } };

function Notes() {
  return (
    <View style={{ height: 360 }}>
      <NavigationIndependentTree>
        <NavigationContainer documentTitle={{ enabled: false }}>
          <RouteStack routes={ROUTES} screenOptions={HEADER} />
        </NavigationContainer>
      </NavigationIndependentTree>
    </View>
  );
}

export const LOAD_AND_SUBMIT: Samples = { title: 'Charger et envoyer', items: { 'useLoad, useSubmit': Notes } };
