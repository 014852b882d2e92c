import { findMistake, getContactItems, readContactItem } from './invitation.rules';

test.each([
  [' ', 'a@b.fr', '', 'Merci de remplir le prénom et nom du confrère'],
  ['Anne', '', '', "Merci d'infiquer un email ou un numéro de téléphone"],
  ['Anne', 'anne@', '0639981234', 'Merci de remplir un email valide'],
  ['Anne', 'a@b.fr', '0199004567', 'Merci de remplir un numéro de téléphone portable valide'],
  ['Anne', 'Anne@Hopital.FR', '', undefined],
  ['Anne', '', '06.39.98.12.34', undefined],
])('the form "%s", "%s", "%s" says: %s', (nomComplet, mail, phone, mistake) => {
  expect(findMistake({ nomComplet, mail, phone })).toBe(mistake);
});

const CONTACTS = [
  {
    id: '1',
    displayName: 'Marianne',
    phones: [{ number: '06 39-98.12 34', label: 'mobile' }],
    emails: [{ address: 'marianne@b.fr' }],
  },
  { id: '2', givenName: 'anne', familyName: 'Brume', emails: [{ address: 'anne@b.fr' }] },
  { id: '3', displayName: 'Double', emails: [{ address: 'anne@b.fr' }] },
  { id: '4', displayName: 'Vide', phones: [{ number: ' ' }], emails: null },
];

test('each number and address is offered once, by name, and fills its own field', () => {
  const items = getContactItems(CONTACTS, true);
  expect(items.map(({ Details }) => Details)).toEqual([
    '📧  anne@b.fr',
    '📞  0639981234 (mobile)',
    '📧  marianne@b.fr',
    'Aucune coordonée trouvée',
  ]);
  expect(items.map(readContactItem)).toEqual([
    { nomComplet: 'anne Brume', mail: 'anne@b.fr' },
    { nomComplet: 'Marianne', phone: '0639981234' },
    { nomComplet: 'Marianne', mail: 'marianne@b.fr' },
    { nomComplet: 'Vide' },
  ]);
});

test('without text messages only addresses are offered', () => {
  expect(getContactItems(CONTACTS, false).map(({ Data }) => Data)).toEqual(['anne@b.fr', 'marianne@b.fr']);
});
