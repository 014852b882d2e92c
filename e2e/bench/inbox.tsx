/*
 * Shows the conversations of the store in one of two lists, the app's own or a plain FlatList with
 * the same texts, chosen by the hash of the address. It is driven from outside through functions
 * put on window: connect sets the user and the configuration, open chooses a box and loads it,
 * reload loads it again. They dispatch to the same store that the Provider hands to the lists, so
 * what they load reaches whichever list is mounted.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { Provider } from 'react-redux';

import type { ConversationLight } from '@/api/conversation.types';
import type { ConfigurationFront } from '@/core/store/configurationFront';
import { setConfigurationFrontFromServeur } from '@/core/store/globalStatusSlice';
import { useCommonSelector } from '@/core/store/hooks';
import { setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { loadConversations } from '@/messagerie/boites/inboxActions';
import { changeBoite, setLoadMoreConversations } from '@/messagerie/boites/messagerieSlice';
import { ListeConversations } from '@/messagerie/inbox/ListeConversations';
import { registerApp } from '@/platform/registration';
import { store } from '@/shell/store/store';

const Stack = createStackNavigator();
/**
 * One array for all renders: a literal [] in the selector's fallback would be new data for the
 * FlatList each time.
 */
const NONE: ConversationLight[] = [];

/** The least that a list of the same texts can be. */
function BareList() {
  // The conversations may be missing from the store, as before a first load; the list is then
  // drawn empty.
  const rows = useCommonSelector(({ messagerie }) => messagerie.conversations) ?? NONE;
  // The key joins source and id, so equal ids from two sources do not collide.
  return (
    <FlatList
      data={rows}
      keyExtractor={({ source, idConversation }) => `${source} ${idConversation}`}
      renderItem={({ item: { titre, date, sousTitre, patientLibelle } }) => (
        <View style={styles.row}>
          <Text numberOfLines={1} style={styles.title}>
            {titre}
          </Text>
          <Text numberOfLines={1}>{date}</Text>
          <Text numberOfLines={1} style={styles.text}>
            {sousTitre}
          </Text>
          {patientLibelle && (
            <Text numberOfLines={1} style={styles.patient}>
              {patientLibelle}
            </Text>
          )}
        </View>
      )}
    />
  );
}

const Inbox = () => <ListeConversations triDateDerniereActivite />;

function Page() {
  // The hash is read while Page renders. Changing it later renders nothing by itself, so the other
  // list needs a fresh load of the page.
  return (
    <Provider store={store}>
      <NavigationContainer>
        <Stack.Navigator screenOptions={{ cardStyle: { flex: 1 } }}>
          <Stack.Screen name="BoiteReception" component={window.location.hash === '#bare' ? BareList : Inbox} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 80, borderBottomWidth: 1 },
  title: { fontSize: 18, fontWeight: 'bold' },
  text: { fontSize: 15 },
  patient: { fontSize: 13, fontStyle: 'italic' },
});

const controls = {
  connect(idTechPs: string, configuration: ConfigurationFront) {
    store.dispatch(setUserConnectionInfos({ idTechPs, idTechPsIdentifie: idTechPs }));
    store.dispatch(setConfigurationFrontFromServeur(configuration));
  },
  /** The box again from nothing, with so many rows. */
  open(count: number) {
    store.dispatch(changeBoite({ name: 'tous', menu: 'tous', libelle: 'Tous les messages' }));
    // The count is passed on only when it is above the present page size, and before the loading
    // starts. With a page size of 20, open(200) asks for 200, while open(10) leaves the 20 as they
    // are and does not shorten the list.
    if (count > store.getState().messagerie.pageSize) store.dispatch(setLoadMoreConversations(count));
    void store.dispatch(loadConversations());
  },
  /** What a live event does. */
  reload: () => void store.dispatch(loadConversations()),
};
/**
 * Lets a script that drives the page check its calls against these functions without importing
 * their code.
 */
export type Controls = typeof controls;

// This also puts open in the place of the browser's own window.open.
Object.assign(window, controls);
registerApp('Inbox', Page);
