import { act, fireEvent, screen } from '@testing-library/react-native';

import { setToggleFeatures } from '@/core/store/globalStatusSlice';
import { backEnd } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { AbsenceScreen } from './AbsenceScreen';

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
