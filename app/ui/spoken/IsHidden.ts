import { createContext } from 'react';

/** True around content that is mounted but can't be reached, such as a covered screen: it doesn't speak. */
export const IsHidden = createContext(false);
