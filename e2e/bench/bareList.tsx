/*
 * Replays a recorded set of requests and then shows the recorded texts in a plain FlatList, inside
 * nested stack, drawer and tab navigators. A tap on a Start button begins the replay and stores
 * its promise in asked; the BareList mounted by that tap picks it up and fills its rows when it
 * resolves. The first tap swaps the entry screen for the list, the second opens the detail screen
 * over it.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { createDrawerNavigator } from '@react-navigation/drawer';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator, type StackScreenProps } from '@react-navigation/stack';
import { useEffect, useState } from 'react';
import { Button, FlatList, StyleSheet, Text, View } from 'react-native';

import { registerApp } from '@/platform/registration';

/** A request that the app made. */
export interface Step {
  url: string;
  method: string;
  headers: Record<string, string>;
  body: string | null;
  /** The earlier requests that had their answers when this one was sent. */
  after: number[];
  /**
   * Content is parsed as JSON, must have a successful status and holds back the rows; other
   * answers are only read as text.
   */
  isContent: boolean;
}

/** The requests and texts with which the app showed a list. */
export interface Recording {
  steps: Step[];
  rows: string[][];
}

declare global {
  /** Set by the bench before each tap. */
  var recording: Recording;
}

async function replay({ steps, rows }: Recording): Promise<string[][]> {
  const answers: Promise<unknown>[] = [];
  for (const { url, after, isContent, ...request } of steps) {
    const ask = async () => {
      const answer = await fetch(url, request);
      if (isContent && !answer.ok) throw new Error(`${url} answered ${answer.status}`);
      return isContent ? answer.json() : answer.text();
    };
    // after is resolved against the answers pushed so far, so its indexes must point to earlier
    // steps. With after [0, 1], step 2 is sent once both bodies are read; with an empty after, a
    // step waits for no other.
    answers.push(Promise.all(after.map((index) => answers[index])).then(ask));
  }
  // The remaining requests still run but don't delay the rows. If a content request fails, the
  // promise rejects and the list stays empty.
  await Promise.all(answers.filter((_, index) => steps[index].isContent));
  return rows;
}

let asked: Promise<string[][]>;

/** The simplest possible list of the same texts. */
function BareList() {
  const [rows, setRows] = useState<string[][]>([]);
  // Read once at mount, so a list already on screen keeps its rows when a later tap replaces
  // asked. The void keeps the effect from returning the promise, as React expects a cleanup
  // function or nothing.
  useEffect(() => void asked.then(setRows), []);
  return (
    <FlatList
      data={rows}
      renderItem={({ item }) => (
        <View style={styles.row}>
          {item.map((text, index) => (
            <Text key={index} numberOfLines={1}>
              {text}
            </Text>
          ))}
        </View>
      )}
    />
  );
}

function Start({ title, onPress }: { title: string; onPress: () => void }) {
  const start = () => {
    // Set before onPress, so that the list it mounts finds the promise of its own replay.
    asked = replay(globalThis.recording);
    onPress();
  };
  return <Button title={title} onPress={start} />;
}

type Routes = { Liste: undefined; Détail: undefined };

const Root = createStackNavigator();
const Drawer = createDrawerNavigator();
const Tab = createBottomTabNavigator();
const Stack = createStackNavigator<Routes>();
/**
 * Makes a card fill its parent instead of growing with its content, so the FlatList scrolls within
 * a bounded height.
 */
const CARD = { cardStyle: { flex: 1 } };

const First = ({ navigation }: StackScreenProps<Routes>) => (
  <>
    <Start title="Ouvrir" onPress={() => navigation.navigate('Détail')} />
    <BareList />
  </>
);
const Stacked = () => (
  <Stack.Navigator screenOptions={{ ...CARD, headerBackAccessibilityLabel: 'Retour' }}>
    <Stack.Screen name="Liste" component={First} />
    <Stack.Screen name="Détail" component={BareList} />
  </Stack.Navigator>
);
const Tabbed = () => (
  <Tab.Navigator tabBar={() => null} screenOptions={{ headerShown: false }}>
    <Tab.Screen name="Onglet" component={Stacked} />
  </Tab.Navigator>
);
const Home = () => (
  <Drawer.Navigator screenOptions={{ headerShown: false }}>
    <Drawer.Screen name="Onglets" component={Tabbed} />
  </Drawer.Navigator>
);

/** What the app's lists are compared with: the same navigation, the same requests and the same texts in a bare list. */
function Neighbour() {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <NavigationContainer>
      <Root.Navigator screenOptions={{ ...CARD, headerShown: false }}>
        {isOpen ? (
          <Root.Screen name="Home" component={Home} />
        ) : (
          <Root.Screen name="Entrée">{() => <Start title="Entrer" onPress={() => setIsOpen(true)} />}</Root.Screen>
        )}
      </Root.Navigator>
    </NavigationContainer>
  );
}

const styles = StyleSheet.create({ row: { minHeight: 80, borderBottomWidth: 1 } });

registerApp('Neighbour', Neighbour);
