import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { backEnd, HELD } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle } from '@/testing/startStore';
import { InputCityComponent } from './InputCityComponent';
import { InputCountryComponent } from './InputCountryComponent';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const OLD = { Name: 'Grelot-le-Vieux', CP: '00900', CodeInsee: '00901' };
const NEW = { Name: 'Grelot-sur-Lune', CP: '00910', CodeInsee: '00901' };
const OTHER = { Name: 'Pontgrelot', CP: OLD.CodeInsee, CodeInsee: '00140' };
const SEARCH = 'GetMatchedCities';

async function takeSearch() {
  await waitFor(() => expect(backEnd.isAsked(SEARCH)).toBe(true), { timeout: 5000 });
  return backEnd.take(SEARCH);
}

test('only the answer to the newest text is shown', async () => {
  renderWithStore(<InputCityComponent city={{}} setValue={jest.fn()} />);
  backEnd.answers[SEARCH] = () => HELD;
  const field = screen.getByLabelText('Chercher une ville');
  for (const text of ['v', 'vi', 'vieux']) fireEvent.changeText(field, text);
  const first = await takeSearch();
  expect(first.query.labelOrCP).toBe('vieux');
  fireEvent.changeText(field, 'lune');
  const second = await takeSearch();

  await act(async () => second.answer([NEW]));
  await act(async () => first.answer([OLD]));
  expect(await screen.findByText(/^Grelot-sur-Lune/)).toBeTruthy();
  expect(screen.queryByText(/^Grelot-le-Vieux/)).toBeNull();
  expect(screen.getByText('Veuillez choisir une commune de la liste')).toBeTruthy();
});

test.each([
  ['gives way to the one of that date', [OTHER, OLD], false, [[OLD]]],
  ['stays when its code is only the postcode of another', [OTHER], false, []],
  ['stays when it is among the answers', [OLD, NEW], false, []],
  ['stays while it is locked', [OLD], true, []],
])('at a new birth date the commune %s', async (_name, communes, disabled, written) => {
  const setValue = jest.fn();
  const city = { BirthCity: NEW.Name, BirthCP: NEW.CP, BirthCodeInsee: NEW.CodeInsee };
  const field = (birthDate: string) => <InputCityComponent {...{ city, setValue, birthDate, disabled }} withDate />;
  const { store, rerender } = renderWithStore(field('1980-03-05'));
  backEnd.answers[SEARCH] = () => communes;
  rerender(<Provider store={store}>{field('1960-03-05')}</Provider>);
  await act(() => settle());
  expect(setValue.mock.calls).toEqual(written);
});

test('a blank behind a chosen place leaves it chosen, a letter does not', async () => {
  const setValue = jest.fn();
  const city = { BirthCity: OLD.Name, BirthCP: OLD.CP, BirthCodeInsee: OLD.CodeInsee };
  renderWithStore(
    <>
      <InputCityComponent city={city} setValue={setValue} />
      <InputCountryComponent country={{ name: 'Portugal', codeInsee: '99139' }} setValue={setValue} />
    </>,
  );
  await act(() => settle());
  const places = ['Chercher une ville', 'Choisir un pays'].map((label) => screen.getByLabelText(label));
  const add = (end: string) => places.forEach((field) => fireEvent.changeText(field, `${field.props.value}${end}`));
  add(' ');
  expect(setValue).not.toHaveBeenCalled();
  add('s');
  expect(setValue).toHaveBeenCalledTimes(2);
});
