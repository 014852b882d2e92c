/*
 * Sets the app's own conversation screen in a small stack navigator, beside a bare screen and a
 * bare thread that stand as measures for it. The start screen leads to all three: the conversation
 * by dispatching enterConversation to the store, the other two by a plain navigation through
 * NavigationService. That service works on the navigator which Page hands to it through the
 * container's ref. The connected user is put into the store before the page is registered, so the
 * first render finds him there.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { useState } from 'react';
import { FlatList, StyleSheet, Text, TextInput, View } from 'react-native';
import { Provider } from 'react-redux';

import { NavigationService } from '@/core/navigation/NavigationService';
import { setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { enterConversation } from '@/messagerie/conversation/enterConversation';
import { ConversationScreen } from '@/messagerie/thread/ConversationScreen';
import { registerApp } from '@/platform/registration';
import { conversationHeader } from '@/shell/navigation/conversationHeader';
import { standardHeader } from '@/shell/navigation/standardHeader';
import { store } from '@/shell/store/store';
import { ToastComponent } from '@/ui/overlays/ToastComponent';

const Stack = createStackNavigator();

/**
 * The idTechPsDelegant 7 is the idTechPs of the user connected below, so the conversation is his
 * own and not one he reads for somebody else.
 */
const open = (idConversation: number) =>
  store.dispatch(
    enterConversation({
      idConversation,
      source: 'Chat',
      type: 'Conversation',
      idTechPsDelegant: 7,
      titre: `Conversation ${idConversation}`,
      date: new Date().toISOString(),
      estLue: true,
    }),
  );

/** Two ways on: a conversation, and an empty screen with a header like its own. */
function Start() {
  return (
    <View style={styles.start}>
      <Text onPress={() => void open(1)}>Ouvrir</Text>
      <Text onPress={() => NavigationService.navigate('Vide' as never)}>Vide</Text>
      <Text onPress={() => NavigationService.navigate('Champ' as never)}>Champ</Text>
    </View>
  );
}

const Bare = () => <View />;

/**
 * The number at the end, from 1 to 2000, makes each text different. The strings have no key of
 * their own, so the FlatList keys them by index.
 */
const TEXTS = Array.from({ length: 2000 }, (_, index) => `Tension à 12/7, pouls régulier. (${index + 1})`);

/** The least that a thread with a composer can be. */
function BareThread() {
  // The text lives beside the list, and renderItem is a new function on each render, so a
  // keystroke renders the FlatList again too.
  const [text, setText] = useState('');
  return (
    <>
      <FlatList data={TEXTS} renderItem={({ item }) => <Text style={styles.message}>{item}</Text>} />
      <TextInput multiline accessibilityLabel="Message" value={text} onChangeText={setText} />
    </>
  );
}

function Page() {
  // The toast lies outside the navigation container but inside the Provider: it stays mounted
  // whichever screen is shown, and can still read the store.
  return (
    <Provider store={store}>
      <NavigationContainer ref={(reference) => NavigationService.setTopLevelNavigator(reference)}>
        <Stack.Navigator screenOptions={{ ...standardHeader(' '), gestureEnabled: false, cardStyle: { flex: 1 } }}>
          <Stack.Screen name="BoiteReception" component={Start} options={{ title: 'Boîte de réception' }} />
          <Stack.Screen
            name="Conversation"
            component={ConversationScreen}
            options={({ route }) => conversationHeader('Conversation')({ ...route.params })}
          />
          <Stack.Screen name="Vide" component={Bare} options={{ title: 'Écran vide' }} />
          <Stack.Screen name="Champ" component={BareThread} options={{ title: 'Champ seul' }} />
        </Stack.Navigator>
      </NavigationContainer>
      <ToastComponent />
    </Provider>
  );
}

const styles = StyleSheet.create({ start: { gap: 30, padding: 30 }, message: { padding: 20 } });

store.dispatch(
  setUserConnectionInfos({
    idTechPs: 7,
    idTechPsIdentifie: 7,
    libelle: 'Dr Odilon Croquelune',
    listeDelegants: [{ idTechPs: 7, libelle: 'Dr Odilon Croquelune', emailMSS: null, estDelegueDiscussion: true }],
  }),
);
registerApp('Conversation', Page);
