/*
 * Swaps a screen with one button for a drawer around three tabs, each with a stack of its own. The
 * root navigator holds only one of the two screens, chosen by isOpen, so a press takes the entry
 * away and mounts the whole of Home in its place. Nothing sets isOpen back, so another run needs a
 * fresh load.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { createDrawerNavigator } from '@react-navigation/drawer';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { useState } from 'react';
import { Button, Text, View } from 'react-native';

import { registerApp } from '@/platform/registration';

const Stack = createStackNavigator();
const Tab = createBottomTabNavigator();
const Drawer = createDrawerNavigator();
const Root = createStackNavigator();

const Empty = () => <View />;
const Title = () => <Text role="heading">Boîte de réception</Text>;

const Stacked = () => (
  <Stack.Navigator>
    <Stack.Screen name="Écran" component={Empty} options={{ headerTitle: Title }} />
  </Stack.Navigator>
);
/**
 * With lazy off, the press mounts all three stacks at once; by default only the focused tab would
 * be mounted.
 */
const Tabbed = () => (
  <Tab.Navigator tabBar={() => null} screenOptions={{ headerShown: false, lazy: false }}>
    <Tab.Screen name="Un" component={Stacked} />
    <Tab.Screen name="Deux" component={Stacked} />
    <Tab.Screen name="Trois" component={Stacked} />
  </Tab.Navigator>
);
const Home = () => (
  <Drawer.Navigator screenOptions={{ headerShown: false }}>
    <Drawer.Screen name="Onglets" component={Tabbed} />
  </Drawer.Navigator>
);

/** The neighbour of unlocking the app: the same change of navigators, to empty screens. */
function Unlock() {
  const [isOpen, setIsOpen] = useState(false);
  // A new function on each render, which is why it is passed as the screen's child: given as
  // component, each new one would be mounted afresh.
  const Entry = () => <Button title="Entrer" onPress={() => setIsOpen(true)} />;
  return (
    <NavigationContainer>
      <Root.Navigator screenOptions={{ headerShown: false }}>
        {isOpen ? <Root.Screen name="Home" component={Home} /> : <Root.Screen name="Entrée">{Entry}</Root.Screen>}
      </Root.Navigator>
    </NavigationContainer>
  );
}

registerApp('Unlock', Unlock);
