import type { StackNavigationOptions } from '@react-navigation/stack';
import { Dimensions, Platform } from 'react-native';

import { COLORS } from '../../core/config/colors';

/** The header of every stack that shows one; `back` labels the button that leads back. */
export function standardHeader(back?: string): StackNavigationOptions {
  return {
    headerStyle: {
      backgroundColor: COLORS.PRIMARY_COLOR,
      ...(Platform.OS === 'ios' && { height: Dimensions.get('window').height * 0.11 }),
    },
    headerTintColor: 'white',
    headerTitleStyle: { fontWeight: 'bold' },
    headerBackTitle: back,
    headerBackTruncatedTitle: back,
  };
}
