import { render } from '@testing-library/react-native';

import { DatePicker } from '.';

interface Opening {
  onValueChange: (event: object, date: Date) => void;
}

const mockOpen = jest.fn<void, [Opening]>();
// The library's Android component, without the index that loads its native modules.
jest.mock('@react-native-community/datetimepicker', () =>
  jest.requireActual('@react-native-community/datetimepicker/src/datetimepicker.android'),
);
jest.mock('@react-native-community/datetimepicker/src/DateTimePickerAndroid', () => ({
  DateTimePickerAndroid: { open: (opening: Opening) => mockOpen(opening), dismiss: jest.fn() },
}));

test("Android's dialog opens once, whatever is drawn behind it, and answers to the latest listener", () => {
  const [first, second] = [jest.fn(), jest.fn()];
  const draw = (onPick: () => void, time: number) => (
    <DatePicker isOpen label="Date" mode="date" value={new Date(time)} onPick={onPick} onClose={() => undefined} />
  );
  const { rerender } = render(draw(first, 1000));
  // A field without a date hands in the present moment, another one at each draw.
  rerender(draw(second, 2000));
  expect(mockOpen).toHaveBeenCalledTimes(1);

  mockOpen.mock.calls[0][0].onValueChange({}, new Date(5000));
  expect([first.mock.calls, second.mock.calls]).toEqual([[], [[new Date(5000)]]]);
});
