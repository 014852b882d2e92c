import { createStackNavigator } from '@react-navigation/stack';

import { CustomNavigationBar } from '@/messagerie/home/CustomNavigationBar';
import { BoiteReceptionScreen } from '@/messagerie/inbox/BoiteReceptionScreen';
import { ConversationScreen } from '@/messagerie/thread/ConversationScreen';
import { getText } from '@/ui/header/getText';
import { PlaceholderScreen } from '../PlaceholderScreen';
import { conversationHeader } from './conversationHeader';
import {
  createConversationStack,
  createMSSStack,
  fileActiveScreenStack,
  moduleRecherchePSStack,
} from './creationRoutes';
import { standardHeader } from './standardHeader';

const Stack = createStackNavigator();

const showConversation = conversationHeader('Conversation');

const titled = (title: string) => ({ title: getText(title) });

/** A title that comes with the route's parameters. */
const titleOf = (parameter: string, field: string, fallback: string) => {
  return ({ route }: { route: { params?: object } }) => {
    const record = (route.params as Record<string, Record<string, string> | undefined> | undefined)?.[parameter];
    return { title: record?.[field] ?? fallback };
  };
};

export function MessagerieStack() {
  return (
    <Stack.Navigator screenOptions={{ ...standardHeader(' '), gestureEnabled: false }}>
      <Stack.Screen
        name="BoiteReception"
        getComponent={() => BoiteReceptionScreen}
        options={{
          headerTitle: () => <CustomNavigationBar tab="messagerie" />,
          headerTitleAlign: 'left',
        }}
      />
      <Stack.Screen
        name="Preferences"
        getComponent={() => PlaceholderScreen}
        options={titled('Paramètres de la boîte de réception')}
      />
      <Stack.Screen name="Parameters" getComponent={() => PlaceholderScreen} options={titled('Paramètres')} />
      {createConversationStack(Stack)}
      <Stack.Screen
        name="CreateTeleexpertise"
        getComponent={() => PlaceholderScreen}
        options={titled('Nouvelle téléexpertise')}
      />
      <Stack.Screen
        name="CreateDemandeAppui"
        getComponent={() => PlaceholderScreen}
        options={titled("Nouvelle demande d'appui")}
      />
      <Stack.Screen
        name="CreateCourrierPS"
        getComponent={() => PlaceholderScreen}
        options={titled('Nouvel envoi de document')}
      />
      {createMSSStack(Stack)}
      <Stack.Screen
        name="CreateMssPatient"
        getComponent={() => PlaceholderScreen}
        options={titled('Nouvel échange avec un usager')}
      />
      <Stack.Screen name="Conversation" getComponent={() => ConversationScreen} options={showConversation} />
      <Stack.Screen
        name="EchangePatient"
        getComponent={() => PlaceholderScreen}
        options={conversationHeader('EchangePatient')}
      />
      <Stack.Screen name="MSS" getComponent={() => PlaceholderScreen} options={conversationHeader('MSS')} />
      <Stack.Screen
        name="VisionneuseDocument"
        getComponent={() => PlaceholderScreen}
        options={titleOf('doc', 'nomDocument', '')}
      />
      <Stack.Screen
        name="ChoixTypePiece"
        getComponent={() => PlaceholderScreen}
        options={titleOf('parent', 'label', 'Type de document')}
      />
      <Stack.Screen
        name="ChoixDestinataires"
        getComponent={() => PlaceholderScreen}
        options={titled('Destinataires')}
      />
      {moduleRecherchePSStack(Stack)}
      {fileActiveScreenStack(Stack)}
      <Stack.Screen
        name="ExistingConvs"
        getComponent={() => PlaceholderScreen}
        options={titled('Conversations existantes')}
      />
      <Stack.Screen
        name="FinalisationExpertise"
        getComponent={() => PlaceholderScreen}
        options={titled('Finalisation de la téléexpertise')}
      />
    </Stack.Navigator>
  );
}
