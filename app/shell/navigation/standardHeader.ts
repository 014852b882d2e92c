import type { StackNavigationOptions } from '@react-navigation/stack';
import { Dimensions, Platform } from 'react-native';

import { COLORS } from '@/core/config/colors';

/** The header of every stack that shows one; `back` labels the button that leads back. */
export function standardHeader(back?: string): StackNavigationOptions {
  return {
    headerStyle: {
      backgroundColor: COLORS.PRIMARY_COLOR,
      ...(Platform.OS === 'ios' && { height: Dimensions.get('window').height * 0.11 }),
    },
    headerTintColor: 'white',
    // Otherwise a browser lets a list grow as tall as all its rows.
    cardStyle: { flex: 1 },
    headerTitleStyle: { fontWeight: 'bold' },
    headerBackAccessibilityLabel: 'Retour',
    headerBackTitle: back,
    headerBackTruncatedTitle: back,
  };
}
