import { Contact, ContactField, requestPermissionsAsync } from 'expo-contacts';
import { PermissionsAndroid, Platform } from 'react-native';

import type { Contacts } from './types';

const RATIONALE = {
  title: 'Contacts',
  message: 'This app would like to view your contacts.',
  buttonPositive: 'Please accept bare mortal',
};

export const contacts: Contacts = {
  async askPermission() {
    if (Platform.OS !== 'android') return (await requestPermissionsAsync()).granted;
    // The library's own request would ask for the right to write contacts as well.
    return (await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.READ_CONTACTS, RATIONALE)) === 'granted';
  },
  async getAll() {
    const { FULL_NAME, GIVEN_NAME, FAMILY_NAME, PHONES, EMAILS } = ContactField;
    const all = await Contact.getAllDetails([FULL_NAME, GIVEN_NAME, FAMILY_NAME, PHONES, EMAILS] as const);
    return all.map(({ fullName, ...contact }) => ({ ...contact, displayName: fullName }));
  },
};
