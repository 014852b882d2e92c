import type { ViewStyle } from 'react-native';

export const contentStyle: ViewStyle | undefined = undefined;
