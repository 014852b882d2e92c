import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { BlockScreenWithLoaderComponent } from '@/ui/frame/BlockScreenWithLoaderComponent';
import { Reachable } from '@/ui/frame/Reachable';
import { fill, middle, WHITE } from '@/ui/styles/shared';
import { HomeMainTabs } from '../home/HomeMainTabs';
import { loadConversations } from '../boites/inboxActions';
import { AbsenceBanner } from './AbsenceBanner';
import { ListeConversations } from './ListeConversations';
import { MenuBoutonPlus } from './MenuBoutonPlus';

/** The home of messaging. */
export function BoiteReceptionScreen() {
  const dispatch = useCommonDispatch();
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);
  const isRedirecting = useCommonSelector(({ notification }) => notification.isLoadingForRedirection);
  const [isMenuOpen, setIsMenuOpen] = useState(false);

  const wasOnline = useRef(isOnline);
  useEffect(() => {
    if (isOnline && !wasOnline.current) void dispatch(loadConversations());
    wasOnline.current = isOnline;
  }, [dispatch, isOnline]);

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
