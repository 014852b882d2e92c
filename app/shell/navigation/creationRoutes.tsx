import type { createStackNavigator } from '@react-navigation/stack';

import { getText } from '@/ui/header/getText';
import { PlaceholderScreen } from '../PlaceholderScreen';

type StackNavigator = ReturnType<typeof createStackNavigator>;

// Routes that the messaging stack and the patient stack both declare.

export const createConversationStack = (Stack: StackNavigator) => (
  <Stack.Screen
    name="CreateConversation"
    getComponent={() => PlaceholderScreen}
    options={{ title: getText('Nouvelle conversation') }}
  />
);

export const createMSSStack = (Stack: StackNavigator) => (
  <Stack.Screen
    name="CreateMSS"
    getComponent={() => PlaceholderScreen}
    options={{ title: getText('Nouveau mail sécurisé') }}
  />
);

export const moduleRecherchePSStack = (Stack: StackNavigator) => (
  <Stack.Screen
    name="ModuleRecherchePS"
    getComponent={() => PlaceholderScreen}
    options={{ title: getText('Destinataires') }}
  />
);

export const fileActiveScreenStack = (Stack: StackNavigator) => (
  <Stack.Screen
    name="ChoixPatient"
    getComponent={() => PlaceholderScreen}
    options={{ title: getText('Choix du patient') }}
  />
);
