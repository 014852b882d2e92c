import { act, fireEvent, screen } from '@testing-library/react-native';
import { TextInput as MockWheel } from 'react-native';

import { hasUnsavedWork } from '@/core/navigation/unsavedWork';
import { setToggleFeatures } from '@/core/store/globalStatusSlice';
import { backEnd } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { AbsenceScreen } from './AbsenceScreen';

jest.mock('@/platform/datePicker', () => ({
  DatePicker: ({ onPick }: { onPick: (date: Date) => void }) => (
    <MockWheel testID="wheel" onChangeText={(text) => onPick(new Date(text))} />
  ),
}));

test.each([
  ['the rest of the day on which it is sent, without dates', false, ['2030-03-21T08:00', '2030-03-21T23:59']],
  ['refused, once the chosen end has passed', true, undefined],
])('an absence written the day before is %s', async (_, hasDates, expected) => {
  const store = startConnected();
  store.dispatch(setToggleFeatures({ isAppearAbsentWithDates: hasDates }));
  jest.setSystemTime(new Date('2030-03-20T18:00:00'));
  renderWithStore(<AbsenceScreen />, store);
  fireEvent.changeText(screen.getByLabelText("Message d'absence"), 'En congrès');
  jest.setSystemTime(new Date('2030-03-21T08:00:00'));
  fireEvent.press(screen.getByLabelText('Valider'));
  await act(() => settle());
  const sent = backEnd.received.find(({ name }) => name === 'absence')?.body as Record<string, string> | undefined;
  expect(sent && [sent.DateDebutAbsence, sent.DateFinAbsence].map((date) => date.slice(0, 16))).toEqual(expected);
  expect(JSON.stringify(store.getState().event).includes('La date de fin est déjà passée.')).toBe(hasDates);
});

test('chosen dates count as entered, the proposed ones do not', () => {
  const store = startConnected();
  store.dispatch(setToggleFeatures({ isAppearAbsentWithDates: true }));
  renderWithStore(<AbsenceScreen />, store);
  expect(hasUnsavedWork()).toBe(false);
  fireEvent.press(screen.getByRole('button', { name: 'Date de fin : date' }));
  fireEvent.changeText(screen.getByTestId('wheel'), '2040-01-01T08:00:00');
  expect(hasUnsavedWork()).toBe(true);
});
