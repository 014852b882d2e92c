import { createStackNavigator } from '@react-navigation/stack';

import { PlaceholderScreen } from '../../PlaceholderScreen';

const Stack = createStackNavigator();

export function PairingVorneStackNavigator() {
  return (
    <Stack.Navigator screenOptions={{ title: 'Activation du compte mobile' }}>
      <Stack.Screen name="LoginStep" component={PlaceholderScreen} />
    </Stack.Navigator>
  );
}
