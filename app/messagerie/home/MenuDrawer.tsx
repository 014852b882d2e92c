import { DrawerContentScrollView } from '@react-navigation/drawer';
import { type ReactNode, useDeferredValue, useLayoutEffect } from 'react';
import { StyleSheet } from 'react-native';

import { logoToDisplay } from '@/core/conversationTypes';
import { useCommonDispatch } from '@/core/store/hooks';
import { Picture } from '@/ui/icons/Picture';
import { selectFirstBoite } from '../boites/boitesActions';
import { MenuBoites } from './MenuBoites';
import { MenuParametres } from './MenuParametres';

/** The content of the side drawer, with the menus of other areas as children. Each menu knows on which tabs it is shown. */
export function MenuDrawer({ children }: { children?: ReactNode }) {
  const dispatch = useCommonDispatch();
  // The screen under the closed drawer is drawn first.
  const isDrawn = useDeferredValue(true, false);

  // Before the inbox screen's own effects: its first load must find the box with its filter.
  useLayoutEffect(() => {
    dispatch(selectFirstBoite());
  }, [dispatch]);

  if (!isDrawn) return null;
  return (
    <DrawerContentScrollView contentContainerStyle={styles.content}>
      <Picture name={logoToDisplay} size={60} style={styles.logo} />
      <MenuBoites />
      {children}
      <MenuParametres />
    </DrawerContentScrollView>
  );
}

const styles = StyleSheet.create({
  content: { paddingStart: 0, paddingEnd: 0 },
  logo: { alignSelf: 'center', marginBottom: 8 },
});
