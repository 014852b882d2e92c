import { createContext, useContext } from 'react';
import type { EdgeInsets } from 'react-native-safe-area-context';

export const NO_INSETS: EdgeInsets = { top: 0, right: 0, bottom: 0, left: 0 };

export const SystemInsetsContext = createContext(NO_INSETS);

/** What the system's bars take of the window. Only for layers over the whole window: screens are already clear of them. */
export const useSystemInsets = (): EdgeInsets => useContext(SystemInsetsContext);
