import { act, render, screen } from '@testing-library/react-native';
import { Alert, DeviceEventEmitter, Keyboard, type AlertButton } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { BottomSafeAreaWrapper } from './BottomSafeAreaWrapper';
import { DefaultAlert } from './DefaultAlert';

afterEach(() => jest.restoreAllMocks());

test('a question is asked once, and its answer goes to the newest callback', () => {
  const raise = jest.spyOn(Alert, 'alert').mockReturnValue();
  const [older, newer] = [jest.fn(), jest.fn()];
  const { rerender } = render(<DefaultAlert message="Quitter ?" onClickYes={older} />);
  rerender(<DefaultAlert message="Quitter ?" onClickYes={newer} />);
  expect(raise).toHaveBeenCalledTimes(1);

  const buttons = raise.mock.calls[0][2] as AlertButton[];
  expect(buttons.map(({ text }) => text)).toEqual(['Non', 'Oui']);
  buttons[1].onPress?.();
  expect(older).not.toHaveBeenCalled();
  expect(newer).toHaveBeenCalledTimes(1);

  rerender(<DefaultAlert message="Supprimer ?" onClickYes={newer} />);
  expect(raise).toHaveBeenCalledTimes(2);
});

test('the room for the system’s strip goes while the keyboard covers it', () => {
  const listeners = new Map<string, () => void>();
  jest.spyOn(Keyboard, 'addListener').mockImplementation((name, listener) => {
    listeners.set(name, listener as () => void);
    return DeviceEventEmitter.addListener('unused', () => undefined);
  });
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 34, left: 0 }}>
      <BottomSafeAreaWrapper />
    </SafeAreaInsetsContext>,
  );
  expect(screen.root).toHaveStyle({ paddingBottom: 34 });
  act(() => listeners.get('keyboardDidShow')?.());
  expect(screen.root).toHaveStyle({ paddingBottom: 0 });
  act(() => listeners.get('keyboardDidHide')?.());
  expect(screen.root).toHaveStyle({ paddingBottom: 34 });
});
