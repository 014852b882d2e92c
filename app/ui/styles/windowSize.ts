import { Dimensions } from 'react-native';

/** The window as it was when the app started: a later rotation leaves them as they are. */
export const { width, height } = Dimensions.get('window');
