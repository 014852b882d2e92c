import type { StackNavigationOptions } from '@react-navigation/stack';
import { Children, type ReactNode } from 'react';
import { Dimensions, Platform, StyleSheet, View } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';

import { COLORS } from '@/core/config/colors';
import { HeaderTitle } from '@/ui/header/HeaderTitle';
import { TOUCH_SIZE } from '@/ui/styles/shared';

/** On iOS the header and the status bar together take 11 % of the window. The screen frame draws the status bar. */
const getIosHeight = () =>
  Math.max(44, Dimensions.get('window').height * 0.11 - (initialWindowMetrics?.insets.top ?? 0));

/** For a header without a back arrow. The navigator begins the title further left if there is anything in its place. */
export const noBack = () => null;

/** The header of all stacks that show one. `back` is the label of its back button. */
export function standardHeader(back?: string): StackNavigationOptions {
  return {
    headerStyle: {
      backgroundColor: COLORS.PRIMARY_COLOR,
      ...(Platform.OS === 'ios' && { height: getIosHeight() }),
    },
    headerTintColor: 'white',
    // Without this a browser makes a screen as tall as all rows of its list.
    cardStyle: { flex: 1 },
    headerTitleContainerStyle: { flexShrink: 1 },
    headerTitle: ({ children, onLayout }) => <HeaderTitle onLayout={onLayout}>{children}</HeaderTitle>,
    headerBackAccessibilityLabel: 'Retour',
    headerBackTitle: back,
    headerBackTruncatedTitle: back,
  };
}

/** The buttons at the right of a header. The navigator keeps a long title away from the last one only. */
export function headerButtons(...buttons: ReactNode[]): StackNavigationOptions {
  const shown = Children.toArray(buttons);
  return {
    headerRight: () => <View style={styles.buttons}>{shown}</View>,
    headerRightContainerStyle: { minWidth: shown.length * TOUCH_SIZE },
  };
}

const styles = StyleSheet.create({ buttons: { flexDirection: 'row' } });
