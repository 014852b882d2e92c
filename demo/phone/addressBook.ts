import type { PhoneContact } from '@/platform/contacts/types';

/** The contacts on every phone, as untidy as real ones. */
export const ADDRESS_BOOK: PhoneContact[] = [
  {
    id: '1',
    displayName: 'Dr Sidonie Vergoule',
    phones: [
      { label: 'mobile', number: '06 39 98 12 34' },
      { label: 'cabinet', number: '01.99.00.45.67' },
    ],
    emails: [{ label: 'travail', address: 'sidonie.vergoule@courriel.example' }],
  },
  { id: '2', givenName: 'Anselme', familyName: 'Brulotin', phones: [{ number: '+33 6-39-98-56-78' }] },
  { id: '3', displayName: 'cabinet des Tilleuls', emails: [{ address: 'tilleuls@courriel.example' }] },
  { id: '4', displayName: 'Tilleuls (secrétariat)', emails: [{ address: 'tilleuls@courriel.example' }] },
  { id: '5', displayName: 'Sans coordonnées' },
];
