import { act, render } from '@testing-library/react-native';

import { DatePicker } from '.';

/** Holds one entry for each time that the native dialog was opened. */
const mockDialogs: ((answer: object) => void)[] = [];

jest.unmock('@react-native-community/datetimepicker');
jest.mock('@react-native-community/datetimepicker/src/specs/NativeModuleDatePicker', () => ({
  open: () => new Promise((resolve) => mockDialogs.push(resolve)),
  dismiss: async () => true,
}));
jest.mock('@react-native-community/datetimepicker/src/specs/NativeModuleTimePicker', () => ({}));
jest.mock('@react-native-community/datetimepicker/src/specs/NativeModuleMaterialDatePicker', () => ({}));
jest.mock('@react-native-community/datetimepicker/src/specs/NativeModuleMaterialTimePicker', () => ({}));

test("Android's dialog opens once, whatever is drawn behind it, and answers to the latest listener", async () => {
  const [first, second] = [jest.fn(), jest.fn()];
  const draw = (onPick: () => void, time: number) => (
    <DatePicker isOpen label="Date" mode="date" value={new Date(time)} onPick={onPick} onClose={() => undefined} />
  );
  const { rerender } = render(draw(first, 1000));
  // A field without a date passes the present moment, which differs at each render.
  rerender(draw(second, 2000));
  expect(mockDialogs).toHaveLength(1);

  await act(async () => mockDialogs[0]({ action: 'dateSetAction', timestamp: 5000, utcOffset: 0 }));
  expect([first.mock.calls, second.mock.calls]).toEqual([[], [[new Date(5000)]]]);
});
