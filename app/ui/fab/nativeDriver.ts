/** Animations run outside the app's logic. */
export const useNativeDriver = true;
