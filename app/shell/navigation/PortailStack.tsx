import { createStackNavigator } from '@react-navigation/stack';

import { CustomNavigationBar } from '@/messagerie/home/CustomNavigationBar';
import { getText } from '@/ui/header/getText';
import { PlaceholderScreen } from '../PlaceholderScreen';
import { PlaceholderTabScreen } from '../PlaceholderTabScreen';
import { standardHeader } from './standardHeader';

const Stack = createStackNavigator();

export function PortailStack() {
  return (
    <Stack.Navigator screenOptions={standardHeader('Retour')}>
      <Stack.Screen
        name="Portail"
        getComponent={() => PlaceholderTabScreen}
        options={{ headerTitle: () => <CustomNavigationBar tab="portail" />, headerTitleAlign: 'left' }}
      />
      <Stack.Screen
        name="FileActive"
        getComponent={() => PlaceholderScreen}
        options={{ title: getText('Patient concerné') }}
      />
      <Stack.Screen
        name="Parameters"
        getComponent={() => PlaceholderScreen}
        options={{ title: getText('Paramètres') }}
      />
    </Stack.Navigator>
  );
}
