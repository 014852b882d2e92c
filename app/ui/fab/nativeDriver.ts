/** On a phone the system runs animations by itself, even while JavaScript is busy. */
export const useNativeDriver = true;
