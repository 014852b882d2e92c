import { alert } from '../alert';
import { askPhone } from '../phone/askPhone';
import type { Contacts, PhoneContact } from './types';

export type { PhoneContact } from './types';

const askPerson = () =>
  new Promise<boolean>((resolve) =>
    alert('Contacts', 'Autoriser l’application à accéder à vos contacts ?', [
      { text: 'Refuser', style: 'cancel', onPress: () => resolve(false) },
      { text: 'Autoriser', onPress: () => resolve(true) },
    ]),
  );

/** `demo/phone`, which serves this page, holds an address book and remembers whether the app may read it. */
export const contacts: Contacts = {
  async askPermission() {
    const decided = await askPhone<{ isGranted?: boolean }>('contactsPermission');
    if (decided.isGranted !== undefined) return decided.isGranted;
    const isGranted = await askPerson();
    await askPhone('allowContacts', { isGranted });
    return isGranted;
  },
  getAll: async () => (await askPhone<{ contacts: PhoneContact[] }>('contacts')).contacts,
};
