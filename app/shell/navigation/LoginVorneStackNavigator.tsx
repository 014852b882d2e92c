import { createStackNavigator } from '@react-navigation/stack';

import { LoginScreen } from '@/auth/vorne/LoginScreen';

const Stack = createStackNavigator();

/** Opens a paired device with the password. */
export function LoginVorneStackNavigator() {
  return (
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="LoginScreen" getComponent={() => LoginScreen} />
    </Stack.Navigator>
  );
}
