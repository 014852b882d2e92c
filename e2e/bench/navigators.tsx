/*
 * Draws a single text inside a stack, inside a tab, inside a drawer, with the headers of the two
 * outer navigators switched off so that the stack's header is the only one.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { createDrawerNavigator } from '@react-navigation/drawer';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { Text } from 'react-native';

import { registerApp } from '@/platform/registration';

/**
 * The navigators are made once, outside the components: made during a render, they would be new
 * component types each time, and React would mount everything below them again.
 */
const Stack = createStackNavigator();
const Tab = createBottomTabNavigator();
const Drawer = createDrawerNavigator();

const Bare = () => <Text>Prêt</Text>;
const Stacked = () => (
  <Stack.Navigator>
    <Stack.Screen name="Écran" component={Bare} />
  </Stack.Navigator>
);
const Tabbed = () => (
  <Tab.Navigator screenOptions={{ headerShown: false }}>
    <Tab.Screen name="Onglet" component={Stacked} />
  </Tab.Navigator>
);

/** What the app's start is compared with: the same navigators around a single text. */
function Navigators() {
  return (
    <NavigationContainer>
      <Drawer.Navigator screenOptions={{ headerShown: false }}>
        <Drawer.Screen name="Tiroir" component={Tabbed} />
      </Drawer.Navigator>
    </NavigationContainer>
  );
}

registerApp('Navigators', Navigators);
