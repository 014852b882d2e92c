import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { store } from '@/core/store/storeReference';
import { BlockScreenWithLoaderComponent } from '@/ui/frame/BlockScreenWithLoaderComponent';
import { Reachable } from '@/ui/frame/Reachable';
import { fill, middle, WHITE } from '@/ui/styles/shared';
import { HomeMainTabs } from '../home/HomeMainTabs';
import { leavePatientBoite } from '../boites/boitesActions';
import { loadConversations } from '../boites/inboxActions';
import { areRowsMissingSelector } from '../boites/messagerieSelectors';
import { useAcceptedCall } from '../visio/useAcceptedCall';
import { AbsenceBanner } from './AbsenceBanner';
import { ListeConversations } from './ListeConversations';
import { MenuBoutonPlus } from './MenuBoutonPlus';
import { useNonEnvoyes } from './useNonEnvoyes';

/** The first screen of messaging: the inbox. */
export function BoiteReceptionScreen() {
  const dispatch = useCommonDispatch();
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);
  const isRedirecting = useCommonSelector(({ notification }) => notification.isLoadingForRedirection);
  const [isMenuOpen, setIsMenuOpen] = useState(false);

  useAcceptedCall();

  const isMissing = useCommonSelector(areRowsMissingSelector);
  const wasOnline = useRef(isOnline);
  useEffect(() => {
    if (isOnline && !wasOnline.current && !isMissing) void dispatch(loadConversations());
    wasOnline.current = isOnline;
  }, [dispatch, isMissing, isOnline]);

  useNonEnvoyes();
  // An open patient's record uses the inbox's list for its own conversations. When the inbox comes back to the front, it
  // selects its first box again.
  const navigation = use(NavigationContext);
  useEffect(
    () =>
      navigation?.addListener('focus', () => {
        dispatch(leavePatientBoite());
        // While a thread covers the list, new messages of other conversations don't renew it. The tab bar already loads it.
        const { conversations, isConversationsFetching } = store.getState().messagerie;
        if (conversations && !isConversationsFetching) void dispatch(loadConversations());
      }),
    [dispatch, navigation],
  );

  return (
    <View style={styles.screen}>
      <Reachable when={!isMenuOpen}>
        <AbsenceBanner />
        {isOnline ? (
          <ListeConversations triDateDerniereActivite />
        ) : (
          <View style={styles.offline}>
            <Text>Non disponible hors-connexion</Text>
          </View>
        )}
        <HomeMainTabs />
      </Reachable>
      <MenuBoutonPlus isOpen={isMenuOpen} onOpenChange={setIsMenuOpen} />
      <BlockScreenWithLoaderComponent isLoading={isRedirecting} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { ...fill, backgroundColor: WHITE },
  offline: { ...fill, ...middle },
});
