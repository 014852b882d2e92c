import { act, fireEvent, screen } from '@testing-library/react-native';
import { Modal, Platform, Text } from 'react-native';

import { showErrorToast, showToast } from '@/core/GenericFunctions';
import {
  type ActionSheetParams,
  setActionSheetParams,
  setIsModalAlertVisible,
  setToastErrorMessage,
  setToastMessage,
} from '@/core/store/eventSlice';
import { renderWithStore } from '@/testing/renderWithStore';
import { ActionSheetComponent } from './ActionSheetComponent';
import { getGlobalAlertColors } from './globalAlertColors';
import { ModalAlertComponent } from './ModalAlertComponent';
import { getStorePackageName } from './storePackageName';
import { ScreenLayer } from './ScreenLayer';
import { ToastComponent } from './ToastComponent';

jest.unmock('@/platform/alert/glance');

test('an error waits for the ordinary message to go', () => {
  const { store } = renderWithStore(<ToastComponent />);
  act(() => {
    store.dispatch(setToastErrorMessage('Échec'));
    store.dispatch(setToastMessage('Envoyé'));
  });
  expect(screen.getByRole('alert')).toHaveTextContent('Envoyé');
  act(() => void store.dispatch(setToastMessage(null)));
  expect(screen.getByRole('alert')).toHaveTextContent('Échec');
});

test('a second failure stays its full time, whatever was left to the first', () => {
  jest.useFakeTimers();
  const { store } = renderWithStore(<ToastComponent />);
  act(() => {
    store.dispatch(showErrorToast('Premier échec'));
    jest.advanceTimersByTime(2900);
    store.dispatch(showErrorToast('Second échec'));
    jest.advanceTimersByTime(2900);
  });
  expect(screen.getByRole('alert')).toHaveTextContent('Second échec');
  act(() => jest.advanceTimersByTime(100));
  expect(screen.queryByRole('alert')).toBeNull();
  jest.useRealTimers();
});

test('the same failure twice is two messages, so that a screen reader says it twice', () => {
  const { store } = renderWithStore(<ToastComponent />);
  act(() => void store.dispatch(setToastErrorMessage('Échec')));
  const first = screen.getByRole('alert');
  act(() => void store.dispatch(setToastErrorMessage('Échec')));
  expect(screen.getByRole('alert')).not.toBe(first);
});

test.each([
  ['before', ['Envoyé', 'Échec']],
  ['after', ['Échec', 'Envoyé']],
])('a failure has its full time when an ordinary message comes just %s it', (_, messages) => {
  jest.useFakeTimers();
  const { store } = renderWithStore(<ToastComponent />);
  act(() => {
    for (const message of messages) {
      if (message === 'Échec') store.dispatch(showErrorToast(message));
      else showToast(message);
    }
  });
  expect(screen.getByRole('alert')).toHaveTextContent('Envoyé');
  act(() => jest.advanceTimersByTime(3000));
  expect(screen.getByRole('alert')).toHaveTextContent('Échec');
  act(() => jest.advanceTimersByTime(2900));
  expect(screen.getByRole('alert')).toHaveTextContent('Échec');
  act(() => jest.advanceTimersByTime(100));
  expect(screen.queryByRole('alert')).toBeNull();
  jest.useRealTimers();
});

describe('a question', () => {
  const ask = (params: Partial<ActionSheetParams> = {}) => {
    const callback = jest.fn();
    const { store } = renderWithStore(<ActionSheetComponent />);
    const question = { option: 'Supprimer', title: 'Supprimer cette adresse ?', callback, ...params };
    act(() => void store.dispatch(setActionSheetParams(question)));
    return { store, callback };
  };
  const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

  test('runs its action once, however often it is pressed', () => {
    const { callback } = ask();
    const button = screen.getByRole('button', { name: 'Supprimer' });
    act(() => {
      fireEvent.press(button);
      fireEvent.press(button);
    });
    expect(callback).toHaveBeenCalledTimes(1);
    expect(screen.queryByText('Supprimer cette adresse ?')).toBeNull();
  });

  test('may lead to another one', () => {
    const second = { option: 'Confirmer', title: 'Vraiment ?', callback: jest.fn() };
    const { store } = ask({ callback: () => store.dispatch(setActionSheetParams(second)) });
    press('Supprimer');
    press('Confirmer');
    expect(second.callback).toHaveBeenCalled();
    expect(store.getState().event.actionSheetParams).toBeNull();
  });

  test.each([
    ['Annuler', () => press('Annuler')],
    ['a touch beside it', () => fireEvent(screen.getByTestId('backdrop'), 'responderRelease')],
  ])('is cancelled by %s', (_, cancel) => {
    const onCancel = jest.fn();
    const { store, callback } = ask({ onCancel });
    cancel();
    expect(onCancel).toHaveBeenCalledTimes(1);
    expect(callback).not.toHaveBeenCalled();
    expect(store.getState().event.actionSheetParams).toBeNull();
  });
});

if (Platform.OS === 'ios') {
  test('the window of a sliding sheet opens and closes at once, so that the next one can open', () => {
    renderWithStore(
      <ScreenLayer label="Date" onClose={jest.fn()} isSliding>
        <Text>Juin</Text>
      </ScreenLayer>,
    );
    expect(screen.getByText('Juin')).toBeVisible();
    expect(screen.UNSAFE_getByType(Modal).props.animationType).toBe('none');
  });
}

test.each([
  ['alert bg-warning text-dark', '#ffc107', '#343a40'],
  ['text-primary', '#dc3545', '#007bff'],
  ['bg-purple', '#dc3545', '#e9ecef'],
  [null, '#dc3545', '#e9ecef'],
])('the server’s alert in "%s"', (classes, background, text) => {
  expect(getGlobalAlertColors(classes)).toEqual({ background, text });
});

test.each([
  ['region.sante.recette', 'region.sante'],
  ['region.sante', 'region.sante'],
  ['region.developpement.sante', 'region.developpement.sante'],
  ['region.dev.sante.inte', 'region.sante.inte'],
])('the store knows %s as %s', (installed, published) => {
  expect(getStorePackageName(installed)).toBe(published);
});

test('a touch that was meant for what a message for all users has just covered doesn’t close it unread', () => {
  jest.useFakeTimers();
  const { store } = renderWithStore(<ModalAlertComponent />);
  act(() => void store.dispatch(setIsModalAlertVisible(true)));
  const nativeEvent = { pageX: 20, pageY: 600, timestamp: 1000 };
  const touchBeside = () => fireEvent(screen.getByTestId('backdrop'), 'responderRelease', { nativeEvent });
  jest.advanceTimersByTime(200);
  touchBeside();
  expect(screen.queryByLabelText('Fermer')).not.toBeNull();
  jest.advanceTimersByTime(1000);
  touchBeside();
  expect(screen.queryByLabelText('Fermer')).toBeNull();
  jest.useRealTimers();
});
