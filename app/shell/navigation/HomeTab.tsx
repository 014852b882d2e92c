import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';

import { isNimbra } from '@/core/config/featureSwitchboard';
import { MessagerieStack } from './MessagerieStack';
import { PatientStack } from './PatientStack';
import { PortailStack } from './PortailStack';

const Tab = createBottomTabNavigator();

interface Props {
  homeMainTab: string;
}

/** The main tabs. All exist from the start, so that a route of any tab can be reached by its name. */
export function HomeTab({ homeMainTab }: Props) {
  const names = ['MessagerieTab', 'PortailTab', ...(isNimbra ? ['Patients'] : [])];
  return (
    <Tab.Navigator
      initialRouteName={names.includes(homeMainTab) ? homeMainTab : names[0]}
      backBehavior="none"
      // The visible bar belongs to the tabs' own screens.
      tabBar={() => null}
      screenOptions={{ headerShown: false, lazy: false }}
    >
      <Tab.Screen name="MessagerieTab" getComponent={() => MessagerieStack} />
      <Tab.Screen name="PortailTab" getComponent={() => PortailStack} />
      {isNimbra && <Tab.Screen name="Patients" getComponent={() => PatientStack} />}
    </Tab.Navigator>
  );
}
