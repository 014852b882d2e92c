/*
 * Fills the store with made-up conversations and shows the inbox screen over them, without loading
 * any itself. The query chooses what the store holds (a failure, an empty box or a number of rows)
 * and switches two features of the user; the hash can hold the rows back or put a plain list in
 * the place of the screen. All of this is dispatched before the page is registered, so the first
 * render already finds it. Afterwards a script can change the rows through the functions on
 * window.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { useState } from 'react';
import { FlatList, Text, View } from 'react-native';
import { Provider } from 'react-redux';

import type { ConversationLight } from '../../app/api/conversation.types';
import { setUserConnectionInfos } from '../../app/core/store/userConnectionInfosSlice';
import { setListActeursPatient } from '../../app/annuaire/lists/professionnelsSlice';
import { setToggleFeatures } from '../../app/core/store/globalStatusSlice';
import { BoiteReceptionScreen } from '../../app/messagerie/inbox/screen/BoiteReceptionScreen';
import { CustomNavigationBar } from '../../app/messagerie/home/CustomNavigationBar';
import { changeBoite, fetchConversationsFailureToast, fetchConversationsSuccessAction, setConversationsList, setMultipleDocumentsConversation } from '../../app/messagerie/inbox/messagerieSlice';
import { COLORS } from '../../app/core/config/colors';
import { registerApp } from '../../app/platform/registration';
import { store } from '../../app/shell/store/store';

const TYPES = ['Conversation', 'MSS', 'Courrier', 'EchangePatient', 'Resultat', 'TeleExpertise', 'RendezVous', 'DGS', 'DemandeAppui', 'Brouillon'];
const NAMES = ['Dr Anne-Sophie DE MONTBRUME-LAVERDIÈRE, Cabinet infirmier des Trois Collines', 'Dr Tisane', 'Service de cardiologie', 'Infirmière Brume, Dr Orval'];
const now = Date.now();
/**
 * Each field follows the index with a divisor of its own, so that the flags meet in many
 * combinations and every load gives the same ones. Index 8, for instance, is a read 'DemandeAppui'
 * of delegant 8, favorite and aTraiter, without a patient. The dates go back with the square of
 * the index, newest first: about 22 minutes for index 1, a day and a half for index 10.
 */
const rows: ConversationLight[] = Array.from({ length: 1000 }, (_, index) => ({
  idConversation: index + 1,
  source: 'Chat',
  type: TYPES[index % TYPES.length],
  idTechPsDelegant: index % 5 === 3 ? '8' : '7',
  titre: NAMES[index % NAMES.length],
  sousTitre: index % 3 ? `Pouvez-vous passer voir Mme Orval avant jeudi ? Le pansement ${index} tient mal et elle a de la fièvre` : `@tagps_everyone bien reçu ${index}`,
  date: new Date(now - index * index * 1000 * 1300).toISOString(),
  estLue: index % 3 !== 0,
  favorite: index % 7 === 1,
  aTraiter: index % 6 === 2,
  mutee: index % 9 === 4,
  indicateursNonLu: { important: index % 4 === 0, question: index % 5 === 1 },
  patientIppr: index % 2 ? String(index % 4) : null,
  patientLibelle: index % 2 ? 'Jeanne-Marguerite ORVAL-DESCHAMPS DE LA TOURETTE' : null,
  areMembersInactive: index % 11 === 7,
  destinataires: [],
}));
/**
 * The index here counts the filtered rows only. Each ten rows give three of them, in the order
 * Courrier, Resultat, RendezVous, so it is the Resultat rows that get seven documents and the
 * others one: conversation 3 has one, 5 has seven, 7 has one.
 */
const documents = Object.fromEntries(rows.filter(({ type }) => ['Courrier', 'Resultat', 'RendezVous'].includes(type)).map(({ idConversation }, index) => [idConversation,
  Array.from({ length: index % 3 === 1 ? 7 : 1 }, (_, n) => ({ idLocalDoc: n, nomDocument: `Compte rendu d’hospitalisation du service de gastro-entérologie ${n + 1}.pdf`, libelleTypePiece: 'Compte rendu' }))]));

const query = new URLSearchParams(window.location.search);
// This setRows writes to the store. Bare puts its own in its place when it renders, so a script
// makes the same call for either list.
Object.assign(window, { rows, store, setConversationsList, setRows: (count: number) => store.dispatch(setConversationsList(rows.slice(0, count))) });
// The delegant '8' is the one that every fifth row names. For 'absent' only its presence in the
// query counts, not its value.
store.dispatch(setUserConnectionInfos({ idTechPs: '7', idTechPsIdentifie: '7', listeDelegants: [{ idTechPs: '8', libelle: 'Dr Brume', emailMSS: null }], infoStatutConnectedUser: query.has('absent') ? { isAbsent: true } : null }));
store.dispatch(setToggleFeatures({ isMuteAvailable: true, isStatut: true, isEnableRemoveImportantQuestion: true, isChangePatientHabilitationAvailable: query.has('suivi') }));
// Only the patient with ippr '1' is listed, so of the rows with a patient half find theirs here
// and half, those with '3', do not.
store.dispatch(setListActeursPatient([{ ippr: '1', idActeurPatient: 4 }] as never));
store.dispatch(changeBoite({ name: 'tous', libelle: 'Tous les messages', menu: 'tous' }));
const state = query.get('state');
if (state === 'failed') store.dispatch(fetchConversationsFailureToast(null));
if (state === 'empty') store.dispatch(setConversationsList([]));
// Any other value of state dispatches nothing more and leaves the box as changeBoite has set it.
if (!state) {
  store.dispatch(setMultipleDocumentsConversation(documents));
  // Without the parameter there are 60 rows, and slice stops at the 1000 that exist. With 'later'
  // in the hash the list stays unset until a script calls setRows.
  if (!window.location.hash.includes('later')) store.dispatch(setConversationsList(rows.slice(0, Number(query.get('rows') ?? 60))));
  store.dispatch(fetchConversationsSuccessAction());
}

const Stack = createStackNavigator();
function Bare() {
  const [shown, setShown] = useState<ConversationLight[]>([]);
  // Set while rendering, so the function is on window as soon as the list has been drawn once.
  Object.assign(window, { setRows: (count: number) => setShown(rows.slice(0, count)) });
  return (
    <FlatList
      data={shown}
      initialNumToRender={10}
      keyExtractor={({ idConversation }) => String(idConversation)}
      renderItem={({ item }) => (
        <View style={{ height: 80 }}>
          <Text numberOfLines={1}>{item.titre}</Text>
          <Text numberOfLines={1}>{item.date}</Text>
          <Text numberOfLines={1}>{item.sousTitre}</Text>
          {item.patientLibelle && <Text numberOfLines={1}>{item.patientLibelle}</Text>}
        </View>
      )}
    />
  );
}

function Page() {
  // The bare list needs neither store nor navigation, as it reads only its own state.
  if (window.location.hash.includes('bare')) return <Bare />;
  return (
    <Provider store={store}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="BoiteReception" component={BoiteReceptionScreen} options={{ headerTitle: () => <CustomNavigationBar tab="messagerie" />, headerTitleAlign: 'left', cardStyle: { flex: 1 }, headerStyle: { backgroundColor: COLORS.PRIMARY_COLOR } }} />
          <Stack.Screen name="Conversation" component={Bare} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>
  );
}
registerApp('Look', Page);
