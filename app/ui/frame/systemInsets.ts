import { createContext, useContext } from 'react';
import type { EdgeInsets } from 'react-native-safe-area-context';

export const NO_INSETS: EdgeInsets = { top: 0, right: 0, bottom: 0, left: 0 };

export const SystemInsetsContext = createContext(NO_INSETS);

/**
 * The room that the system's bars take. Only layers over the whole window need it: screens are
 * already clear of the bars.
 */
export const useSystemInsets = (): EdgeInsets => useContext(SystemInsetsContext);
