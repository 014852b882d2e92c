import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';

import type { SearchCriteria } from './criterias';
import { SelectableListScreen, type SelectableListParameters } from './SelectableListScreen';

interface Person {
  Id: number;
  Name: string;
}

const ALINE: Person = Object.freeze({ Id: 1, Name: 'Aline Vermillet' });
const BASILE: Person = Object.freeze({ Id: 2, Name: 'Basile Ostraval' });
const CELIE: Person = Object.freeze({ Id: 3, Name: 'Célie Brindacier' });

function open(parameters: Partial<SelectableListParameters<Person>>) {
  const validateFunction = jest.fn();
  const goBack = jest.fn();
  const published: { sendData?: () => void } = {};
  const navigation = { goBack, setParams: (given: object) => Object.assign(published, given) };
  const { unmount } = render(
    <SelectableListScreen route={{ params: { ...parameters, validateFunction } }} navigation={navigation} />,
  );
  return { validateFunction, goBack, unmount, validate: () => act(() => published.sendData?.()) };
}

const box = ({ Name }: Person) => screen.getByLabelText(`Choisir ${Name}`);
const isTicked = (person: Person) => box(person).props.accessibilityState?.checked ?? box(person).props['aria-checked'];
const type = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('Nom'), text);
const launch = () => fireEvent(screen.getByPlaceholderText('Nom'), 'submitEditing');
const settle = () => act(async () => undefined);

test('a list left with the back arrow opens again with the ticks that it will send', () => {
  const parameters = { listToDisplay: [ALINE, BASILE], alreadySelectedList: [ALINE], multiselect: true };
  const first = open(parameters);
  fireEvent.press(box(ALINE));
  fireEvent.press(box(BASILE));
  first.unmount();

  const second = open(parameters);
  expect([isTicked(ALINE), isTicked(BASILE)]).toEqual([true, false]);
  fireEvent.press(box(BASILE));
  second.validate();
  expect(second.validateFunction).toHaveBeenCalledWith([ALINE, BASILE]);
  expect(first.validateFunction).not.toHaveBeenCalled();
});

test('two quick touches send the choice once and go back one screen', () => {
  const { validateFunction, goBack } = open({ listToDisplay: [ALINE, BASILE], validateOnPressItem: true });
  fireEvent.press(box(ALINE));
  fireEvent.press(box(BASILE));
  expect(validateFunction.mock.calls).toEqual([[[ALINE]]]);
  expect(goBack).toHaveBeenCalledTimes(1);
});

test.each([
  [true, [[[]]]],
  [false, []],
])('nothing chosen, an empty list allowed: %p', (canSendEmptyList, calls) => {
  const { validateFunction, goBack, validate } = open({ listToDisplay: [ALINE], canSendEmptyList });
  validate();
  expect(goBack).toHaveBeenCalled();
  expect(validateFunction.mock.calls).toEqual(calls);
});

test('somebody chosen who is no longer offered can be deselected', () => {
  const { validate, validateFunction } = open({
    listToDisplay: [ALINE],
    alreadySelectedList: [BASILE],
    multiselect: true,
    canSendEmptyList: true,
  });
  fireEvent.press(box(BASILE));
  validate();
  expect(validateFunction).toHaveBeenCalledWith([]);
});

test('pulling down a list without search leaves it as it is', () => {
  open({ listToDisplay: [ALINE] });
  expect(screen.UNSAFE_queryByType(RefreshControl)).toBeNull();
});

test('pulling down a list that can be read again shows who is new, and keeps the ticks', async () => {
  const { validate, validateFunction } = open({
    listToDisplay: [ALINE, BASILE],
    searchFunction: async () => [ALINE, BASILE, CELIE],
    multiselect: true,
  });
  fireEvent.press(box(BASILE));
  void act(() => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  await settle();
  fireEvent.press(box(CELIE));
  validate();
  expect(validateFunction).toHaveBeenCalledWith([BASILE, CELIE]);
});

describe('with a search', () => {
  const CRITERIAS: SearchCriteria[] = [Object.freeze({ type: 'input', value: 'nom', placeholder: 'Nom' })];
  const questions = new Map<unknown, { resolve: (found: Person[]) => void; reject: (error: Error) => void }>();
  const searchFunction = ({ data }: SearchCriteria) =>
    new Promise<Person[]>((resolve, reject) => questions.set(data, { resolve, reject }));
  const search = { search: true, searchCriterias: CRITERIAS, searchFunction, listToDisplay: [ALINE] };

  test('an earlier question that is answered late changes nothing', async () => {
    open(search);
    type('bas');
    launch();
    type('cel');
    launch();
    questions.get('cel')?.resolve([CELIE]);
    await settle();
    questions.get('bas')?.resolve([BASILE]);
    await settle();
    expect(screen.queryByText(CELIE.Name)).toBeTruthy();
    expect(screen.queryByText(BASILE.Name)).toBeNull();
  });

  test('a failure says so, keeps what was there and can be tried again', async () => {
    const { validate, validateFunction } = open(search);
    fireEvent.press(box(ALINE));
    type('bas');
    launch();
    questions.get('bas')?.reject(new Error('503'));
    await settle();
    expect(screen.getByText('La recherche n’a pas pu aboutir.')).toBeTruthy();
    expect(isTicked(ALINE)).toBe(true);

    fireEvent.press(screen.getByText('Réessayer'));
    questions.get('bas')?.resolve([BASILE]);
    await settle();
    expect(screen.queryByText('La recherche n’a pas pu aboutir.')).toBeNull();
    fireEvent.press(box(BASILE));
    validate();
    expect(validateFunction).toHaveBeenCalledWith([BASILE]);
  });

  test('a second search keeps the ticks, and those who are ticked in sight', async () => {
    const { validate, validateFunction } = open({ ...search, multiselect: true, alreadySelectedList: [BASILE] });
    expect([isTicked(BASILE), isTicked(ALINE)]).toEqual([true, false]);
    fireEvent.press(box(ALINE));
    fireEvent.press(box(BASILE));
    type('cel');
    launch();
    questions.get('cel')?.resolve([CELIE]);
    await settle();
    expect([isTicked(ALINE), isTicked(CELIE), screen.queryByText(BASILE.Name)]).toEqual([true, false, null]);
    fireEvent.press(box(CELIE));
    type('zoé');
    launch();
    questions.get('zoé')?.resolve([]);
    await settle();
    expect([isTicked(CELIE), screen.queryAllByText("Il n'y a rien à afficher.")]).toEqual([true, [expect.anything()]]);
    validate();
    expect(validateFunction).toHaveBeenCalledWith([ALINE, CELIE]);
  });

  test('a single choice that a search hasn’t found stays in sight, as it is sent', async () => {
    const { validate, validateFunction } = open({ ...search, alreadySelectedList: [ALINE] });
    type('zoé');
    launch();
    questions.get('zoé')?.resolve([]);
    await settle();
    expect(isTicked(ALINE)).toBe(true);
    validate();
    expect(validateFunction).toHaveBeenCalledWith([ALINE]);
  });

  test('a switch that goes off empties and hides what it showed, for the search too', async () => {
    const asked = jest.fn((_criterias: SearchCriteria[]) => [BASILE]);
    const list = [{ Value: 7, Label: 'Réseau du Vallon' }];
    open({
      search: true,
      searchFunction: asked,
      searchCriterias: [
        { type: 'input', value: 'nom', placeholder: 'Nom' },
        { type: 'switch', value: 'avec', label: 'Avec structure', data: true },
        { type: 'picker', value: 'structure', placeholder: 'Structure', list, show: 'avec', data: 7 },
      ],
    });
    type('bas');
    fireEvent.press(screen.getByLabelText('Plus de critères'));
    expect(screen.getByLabelText('Structure, Réseau du Vallon')).toBeVisible();
    fireEvent(screen.getByLabelText('Avec structure'), 'valueChange', false);
    expect(screen.queryByLabelText(/^Structure/)).toBeNull();
    fireEvent.press(screen.getByLabelText('Lancer la recherche'));
    await settle();
    expect(asked.mock.calls[0][0].map(({ data }) => data)).toEqual(['bas', false, '']);
  });
});
