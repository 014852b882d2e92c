import { act, render, screen } from '@testing-library/react-native';
import { Alert, DeviceEventEmitter, Keyboard, type AlertButton } from 'react-native';

import { DefaultAlert } from './DefaultAlert';
import { ScreenFrame } from './ScreenFrame';
import { SystemInsetsContext } from './systemInsets';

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
  jest.spyOn(Keyboard, 'addListener').mockImplementation((name, listener) => {
    return DeviceEventEmitter.addListener(`played ${name}`, listener);
  });
  render(
    <SystemInsetsContext value={{ top: 0, right: 0, bottom: 34, left: 0 }}>
      <ScreenFrame>{null}</ScreenFrame>
    </SystemInsetsContext>,
  );
  expect(screen.getByTestId('screens')).toHaveStyle({ marginBottom: 34 });
  act(() => DeviceEventEmitter.emit('played keyboardDidShow', { endCoordinates: { screenY: 500 } }));
  expect(screen.getByTestId('screens')).toHaveStyle({ marginBottom: 0 });
  act(() => DeviceEventEmitter.emit('played keyboardDidHide', { endCoordinates: { screenY: 500 } }));
  expect(screen.getByTestId('screens')).toHaveStyle({ marginBottom: 34 });
});
