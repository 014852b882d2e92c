import { DrawerContentScrollView } from '@react-navigation/drawer';
import { type ReactNode, useDeferredValue } from 'react';
import { StyleSheet } from 'react-native';

import { logoToDisplay } from '@/core/conversationTypes';
import { Picture } from '@/ui/icons/Picture';
import { MenuBoites } from './MenuBoites';
import { MenuParametres } from './MenuParametres';

/**
 * The content of the drawer. The menus of other areas are passed as children, and each knows on which tabs it is shown.
 */
export function MenuDrawer({ children }: { children?: ReactNode }) {
  // Renders the closed drawer after the screen below it, so that the screen appears sooner.
  const isDrawn = useDeferredValue(true, false);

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
