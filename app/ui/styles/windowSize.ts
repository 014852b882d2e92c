import { Dimensions } from 'react-native';

/** The window's size when the app started. A later rotation doesn't change these values. */
export const { width, height } = Dimensions.get('window');
