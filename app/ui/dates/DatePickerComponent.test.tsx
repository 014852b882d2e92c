import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import type { ContextType } from 'react';
import { Modal, TextInput as MockWheel } from 'react-native';
import { Provider } from 'react-redux';

import { setActionSheetParams } from '@/core/store/eventSlice';
import { renderWithStore } from '@/testing/renderWithStore';
import { ActionSheetComponent } from '../overlays/ActionSheetComponent';
import { DateDialog } from './DateDialog';
import { DatePickerComponent as OnWheel } from './DatePickerComponent.ios';
import { DatePickerComponent as InBrowser } from './DatePickerComponent.web';

interface Wheel {
  isOpen: boolean;
  value: Date;
  onPick: (date: Date) => void;
}

jest.mock('@/platform/datePicker', () => ({
  ...jest.requireActual('@/platform/datePicker/nativeText'),
  DatePicker: ({ isOpen, value, onPick }: Wheel) =>
    isOpen && <MockWheel testID="wheel" value={value.toISOString()} onChangeText={(text) => onPick(new Date(text))} />,
}));

const LOADED = new Date(1980, 2, 12, 8);
const TURNED = new Date(1990, 0, 1, 8);

describe('on a wheel', () => {
  test('a date that loads after the field is drawn is the one that "OK" reports', () => {
    const onChange = jest.fn();
    const { store } = renderWithStore(<OnWheel title="Date de naissance" onChange={onChange} />);
    screen.rerender(
      <Provider store={store}>
        <OnWheel title="Date de naissance" value={LOADED} onChange={onChange} />
      </Provider>,
    );

    fireEvent.press(screen.getByRole('button', { name: 'Date de naissance' }));
    fireEvent.press(screen.getByRole('button', { name: 'OK' }));

    expect(onChange).toHaveBeenCalledWith(LOADED);
    expect(onChange.mock.calls[0][0]).not.toBe(LOADED);
  });

  test('a wheel left without "OK" reports nothing and stays where it was turned', () => {
    const onChange = jest.fn();
    renderWithStore(<OnWheel title="Date de naissance" value={LOADED} onChange={onChange} />);
    const field = screen.getByRole('button', { name: 'Date de naissance' });

    fireEvent.press(field);
    fireEvent.changeText(screen.getByTestId('wheel'), TURNED.toISOString());
    fireEvent(screen.getByTestId('backdrop'), 'responderRelease');

    expect(onChange).not.toHaveBeenCalled();
    expect(field.props.accessibilityValue).toEqual({ text: '12/03/1980' });
    fireEvent.press(field);
    expect(screen.getByTestId('wheel').props.value).toBe(TURNED.toISOString());
  });

  test('a question about the choice stands in front of the wheel', () => {
    const { store } = renderWithStore(
      <>
        <OnWheel title="Date de naissance" value={LOADED} />
        <ActionSheetComponent />
      </>,
    );
    fireEvent.press(screen.getByRole('button', { name: 'Date de naissance' }));
    act(() => void store.dispatch(setActionSheetParams({ title: 'Changer ?', option: 'Oui', callback: jest.fn() })));
    within(screen.UNSAFE_getAllByType(Modal)[0]).getByText('Changer ?');
  });
});

test("Android's dialog closes when a notification opens another screen", () => {
  let isFocused = true;
  const listeners = new Set<() => void>();
  const navigation = {
    isFocused: () => isFocused,
    addListener: (_event: string, listener: () => void) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  } as unknown as ContextType<typeof NavigationContext>;
  render(
    <NavigationContext value={navigation}>
      <DateDialog isOpen label="Date de naissance" mode="date" value={LOADED} onPick={jest.fn()} />
    </NavigationContext>,
  );
  screen.getByTestId('wheel');
  isFocused = false;
  act(() => listeners.forEach((listener) => listener()));
  expect(screen.queryByTestId('wheel')).toBeNull();
});

describe('in a browser', () => {
  test.each([
    ['1er mars 1975', new Date(1975, 2, 1, 8), '01/03/1975', undefined],
    ['31/02/1975', undefined, '12/03/1980', 'Veuillez saisir une date (JJ/MM/AAAA).'],
    ['01/01/2099', undefined, '12/03/1980', /^La date ne peut pas être après le /],
  ])('the typed text %p', (typed, reported, shownAfter, message) => {
    const onChange = jest.fn();
    render(<InBrowser title="Date de naissance" value={LOADED} onChange={onChange} />);
    const field = screen.getByLabelText('Date de naissance');

    fireEvent.changeText(field, typed);
    fireEvent(field, 'blur');

    expect(onChange.mock.calls).toEqual(reported ? [[reported]] : []);
    expect(field.props.value).toBe(shownAfter);
    if (message) expect(screen.getByRole('alert')).toHaveTextContent(message);
    else expect(screen.queryByRole('alert')).toBeNull();
  });
});
