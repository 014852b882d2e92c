/** In a browser animations run in JavaScript. */
export const useNativeDriver = false;
