/*
 * Drives the note form through the screen as a user would and judges it by what the fake back end
 * received. The small helpers return functions instead of acting at once, because the steps are
 * listed before the screen exists and are run later through the change function that openPlace
 * gives back. The first test checks which sharing mode goes out, the second what happens to a long
 * text when its note becomes plain.
 */
import { fireEvent, screen } from '@testing-library/react-native';

import { backEnd } from '@/testing/backEnd';
import { openPlace } from '@/testing/wholeRecords/openPlace';
import { AddNotecreen } from './AddNotecreen';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const CATEGORIES = [
  { Id: 1, Value: 1, Label: 'Suivi', CanWrite: true, DefaultShareStatus: 'Public' },
  { Id: 2, Value: 2, Label: 'Social', CanWrite: true, DefaultShareStatus: 'Privé' },
  { Id: 3, Value: 3, Label: 'Équipe', CanWrite: true, DefaultShareStatus: 'Partagé' },
];

const enrich = (isOn: boolean) => () => fireEvent(screen.getByLabelText('Note enrichie ?'), 'valueChange', isOn);
const type = (label: string, text: string) => () => fireEvent.changeText(screen.getByLabelText(label), text);
/**
 * The value passed is the Value of a category, which is what the screen looks it up by.
 */
const choose = (category: number) => () =>
  fireEvent(screen.getByLabelText(/^Catégorie \*/), 'returnSelected', category);

const CREATION = 'CreatePatientNewsCahierLiaison';
const press = (label: string) => () => fireEvent.press(screen.getByLabelText(label));

// Each row gives the last steps and the sharing modes expected in the requests. Category 1 is
// chosen before them, so in the second row its 'Public' gives way to the 'Privé' of category 2,
// while in the first row the pressed 'Public' survives that same change.
test.each([
  ['keeps the sharing that its author has chosen', [press('Public'), choose(2)], ['Public']],
  ['takes the sharing of its last category otherwise', [choose(2)], ['Privé']],
  ['is not sent before its author has chosen who alone may see it', [choose(3)], []],
])('a note %s', async (_, last, sent) => {
  const { change, press: save } = await openPlace({
    place: 'a note',
    sentTo: CREATION,
    Screen: AddNotecreen,
    params: {},
    answers: { GetUsersCategories: () => CATEGORIES },
    change: [enrich(true), type('Titre *', 'Visite'), type('Note personnalisée *', 'À revoir'), choose(1), ...last],
    save: 'validate',
  });
  await change();
  await save();
  const bodies = backEnd.received.filter(({ name }) => name === CREATION).map(({ body }) => body);
  // An empty list of expected modes, as for 'Partagé' without people, demands that no creation was
  // sent at all.
  expect(bodies).toEqual(sent.map((shareStatus) => expect.objectContaining({ shareStatus }) as unknown));
});

test('an enriched note that is too long for a plain one is neither cut nor sent as such', async () => {
  // The text has 1027 characters, so a cut at 1000 would drop exactly the sentence that matters.
  const text = `${'a'.repeat(1000)} Ne pas donner de morphine.`;
  const { change, press } = await openPlace({
    place: 'a note',
    sentTo: 'CreatePatientNewsCahierLiaison',
    Screen: AddNotecreen,
    params: {},
    answers: { GetUsersCategories: () => CATEGORIES },
    change: [enrich(true), type('Note personnalisée *', text), enrich(false)],
    save: 'validate',
  });
  await change();
  await press();
  expect(backEnd.received.filter(({ request }) => request.includes('CreatePatientNews'))).toEqual([]);
  expect(screen.getByLabelText('Note personnalisée')).toHaveDisplayValue(text);
  screen.getByText(/^Une note simple est limitée à 1000 caractères/);
});
