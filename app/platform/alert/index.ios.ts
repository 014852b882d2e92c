import { Alert } from 'react-native';

import type { ShowAlert } from './types';

export type { AlertButton } from './types';

export const alert: ShowAlert = (title, text, buttons, options) => Alert.alert(title, text, buttons, options);
