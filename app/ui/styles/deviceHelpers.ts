import { Dimensions, Platform } from 'react-native';

export function isIPhoneX(): boolean {
  const { width, height } = Dimensions.get('window');
  return Platform.OS === 'ios' && Math.min(width, height) === 375 && Math.max(width, height) === 812;
}

export function isIPad(): boolean {
  const { width, height } = Dimensions.get('window');
  return Platform.OS === 'ios' && Math.max(width, height) / Math.min(width, height) < 1.6;
}

/** The top margin that a screen without a header needs below the system's status bar. */
export function getSafetyOffset(): number {
  if (Platform.OS !== 'ios') return 0;
  return isIPhoneX() ? 44 : 20;
}
