import { mergeChanges } from './mergeChanges';

interface Form {
  title: string;
  due: Date | null;
  mode: string;
  people: { id: number; role?: string; note?: string }[] | null;
  reason?: string;
  city?: string;
  code?: string;
}

const DAY = new Date(2024, 5, 20);
const SEEN: Form = { title: 'Pansement', due: DAY, mode: 'Public', people: [{ id: 1 }, { id: 2 }] };
const OWNER = { id: 1, role: 'owner' };
const READER = { id: 2, role: 'reader' };

// What the user changed, what somebody else changed, and what is saved.
test.each<[string, Partial<Form>, Partial<Form>, Partial<Form>]>([
  ['nothing is typed', {}, { title: 'Bilan', people: [{ id: 3 }] }, { title: 'Bilan', people: [{ id: 3 }] }],
  ['each changed another value', { title: 'TA < 10' }, { due: null }, { title: 'TA < 10', due: null }],
  ['both changed the same one', { title: 'TA < 10' }, { title: 'Bilan' }, { title: 'TA < 10' }],
  ['another day is chosen', { due: new Date(2024, 5, 21) }, {}, { due: new Date(2024, 5, 21) }],
  [
    'each added one person and removed one',
    { people: [{ id: 2 }, { id: 3 }] },
    { people: [{ id: 1 }, { id: 4 }] },
    { people: [{ id: 4 }, { id: 3 }] },
  ],
  [
    'each changed the role of one person',
    { people: [OWNER, { id: 2 }] },
    { people: [{ id: 1 }, READER] },
    { people: [OWNER, READER] },
  ],
  [
    'both changed the same person',
    { people: [OWNER, { id: 2 }] },
    { people: [{ id: 1, note: 'À jeun' }, { id: 2 }] },
    { people: [{ ...OWNER, note: 'À jeun' }, { id: 2 }] },
  ],
  ['the list was emptied', { people: [{ id: 1 }, { id: 2 }, { id: 3 }] }, { people: null }, { people: [{ id: 3 }] }],
  ['a postcode stays with its town', { city: 'Valbrume' }, { city: 'Lys', code: '00200' }, { city: 'Valbrume' }],
  [
    'both shared a document with somebody',
    { mode: 'Partagé', people: [{ id: 1 }, { id: 2 }, { id: 3 }] },
    { mode: 'Partagé', people: [{ id: 2 }] },
    { mode: 'Partagé', people: [{ id: 2 }, { id: 3 }] },
  ],
  [
    'only one of both shared it',
    { mode: 'Partagé', people: [{ id: 3 }] },
    { mode: 'Privé', people: [] },
    { mode: 'Partagé', people: [{ id: 3 }] },
  ],
  [
    'one gave the reason of a mode, the other its people',
    { reason: 'Plaie' },
    { people: [{ id: 2 }] },
    { reason: 'Plaie', people: [{ id: 2 }] },
  ],
  [
    'a reason keeps its mode, with the people of that mode',
    { reason: 'Plaie' },
    { mode: 'Privé', people: [] },
    { reason: 'Plaie' },
  ],
])('%s', (_, typed, elsewhere, saved) => {
  const merged = mergeChanges(
    SEEN,
    { ...SEEN, ...typed },
    { ...SEEN, ...elsewhere },
    {
      lists: { people: ({ id }) => id },
      together: [
        ['city', 'code'],
        ['mode', 'people'],
        ['mode', 'reason'],
      ],
    },
  );
  expect(merged).toEqual({ ...SEEN, ...saved });
});
