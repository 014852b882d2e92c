/** Browsers have no engine apart. */
export const useNativeDriver = false;
