import type { StackNavigationOptions } from '@react-navigation/stack';
import { Dimensions, Platform } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';

import { COLORS } from '@/core/config/colors';
import { HeaderTitle } from '@/ui/header/HeaderTitle';

/** Together with the status bar, which the screen frame draws, it takes 11 % of the window. */
const getIosHeight = () =>
  Math.max(44, Dimensions.get('window').height * 0.11 - (initialWindowMetrics?.insets.top ?? 0));

/** The header of every stack that shows one; `back` labels the button that leads back. */
export function standardHeader(back?: string): StackNavigationOptions {
  return {
    headerStyle: {
      backgroundColor: COLORS.PRIMARY_COLOR,
      ...(Platform.OS === 'ios' && { height: getIosHeight() }),
    },
    headerTintColor: 'white',
    // Otherwise a browser lets a list grow as tall as all its rows.
    cardStyle: { flex: 1 },
    headerTitle: ({ children, onLayout }) => <HeaderTitle onLayout={onLayout}>{children}</HeaderTitle>,
    headerBackAccessibilityLabel: 'Retour',
    headerBackTitle: back,
    headerBackTruncatedTitle: back,
  };
}
