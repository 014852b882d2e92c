/*
 * Makes a random GUID with Expo's native crypto module.
 */
import { randomUUID } from 'expo-crypto';

export const createGuid = (): string => randomUUID();
