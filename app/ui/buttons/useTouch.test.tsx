import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { Touchable } from './Touchable';

jest.unmock('@/platform/alert/glance');

const onPress = jest.fn();

/** Touches controls at these places and times, and gives the names of those that were pressed. */
function touch(touches: [label: string, pageX: number, timestamp: number][]) {
  onPress.mockClear();
  const labels = [...new Set(touches.map(([label]) => label))];
  const controls = labels.map((label) => (
    <Touchable key={label} label={label} onPress={() => onPress(label)}>
      <Text>{label}</Text>
    </Touchable>
  ));
  render(<>{controls}</>);
  for (const [label, pageX, timestamp] of touches) {
    fireEvent.press(screen.getByLabelText(label), { nativeEvent: { pageX, pageY: 100, timestamp } });
  }
  return onPress.mock.calls.flat();
}

test.each<[string, Parameters<typeof touch>[0], string[]]>([
  [
    'a double tap',
    [
      ['Supprimer', 50, 1000],
      ['Confirmer', 54, 1200],
      ['Confirmer', 54, 1400],
    ],
    ['Supprimer'],
  ],
  [
    'a second tap after a look',
    [
      ['Supprimer', 50, 3000],
      ['Confirmer', 54, 3600],
    ],
    ['Supprimer', 'Confirmer'],
  ],
  [
    'two keys side by side',
    [
      ['1', 90, 5000],
      ['4', 120, 5150],
      ['4', 120, 5250],
    ],
    ['1', '4', '4'],
  ],
])('%s', (_, touches, pressed) => expect(touch(touches)).toEqual(pressed));

test('two quick touches on a control that tells its state both count', () => {
  onPress.mockClear();
  const draw = (state: string) => (
    <Touchable label={state} onPress={() => onPress(state)}>
      <Text>{state}</Text>
    </Touchable>
  );
  const { rerender } = render(draw('A traiter'));
  const press = (timestamp: number) =>
    fireEvent.press(screen.getByRole('button'), { nativeEvent: { pageX: 50, pageY: 100, timestamp } });
  press(7000);
  rerender(draw('En cours'));
  press(7200);
  expect(onPress.mock.calls).toEqual([['A traiter'], ['En cours']]);
});

test('a suggestion that comes under a finger on its way elsewhere isn’t chosen, but one that a key has reached is', () => {
  jest.useFakeTimers();
  onPress.mockClear();
  render(
    <Touchable isSudden label="Diabète" onPress={onPress}>
      <Text>Diabète</Text>
    </Touchable>,
  );
  const press = (nativeEvent?: object) => fireEvent.press(screen.getByLabelText('Diabète'), { nativeEvent });
  jest.advanceTimersByTime(200);
  press({ pageX: 50, pageY: 100, timestamp: 9000 });
  expect(onPress).not.toHaveBeenCalled();
  press();
  expect(onPress).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(1000);
  press({ pageX: 50, pageY: 100, timestamp: 10200 });
  expect(onPress).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});
