/*
 * Tests the agenda against a simulated back end and a simulated clock. The first test checks that
 * browsing sends no request and that loaded events outlive a failed reload. The second checks
 * which day is shown and stored when the app wakes up on a later date.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { setAgendaRefresh } from '@/core/store/eventSlice';
import { appState, type AppStateValue } from '@/platform/appState';
import { backEnd, Refusal } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { AgendaScreenComponent } from './AgendaScreenComponent';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const EVENTS = 'GetEvenementsByUserAndPatientIds';

test('changing month or day asks nothing, and a failed reload keeps the events', async () => {
  // Months count from 0 here, so this is 3 March 2025. The event lies in April, one month further.
  jest.setSystemTime(new Date(2025, 2, 3));
  const store = startConnected();
  const event = { Id: 1, Label: 'Visite', DateDebut: '2025-04-09T09:00:00', DateFin: '2025-04-09T10:00:00' };
  backEnd.answers[EVENTS] = () => [{ Evenements: [event] }];
  renderWithStore(<AgendaScreenComponent />, store);
  await act(() => settle());
  // Forgets the requests of the first load, so that the list below holds only what browsing
  // causes.
  backEnd.received = [];

  fireEvent.press(screen.getByLabelText('Mois suivant'));
  fireEvent.press(screen.getByLabelText('Mercredi 9 avril 2025, 1 événement'));
  await act(() => settle());
  expect([backEnd.names(), store.getState().agenda.agendaSelectedDay]).toEqual([[], '2025-04-09']);

  // From here on the back end refuses, and the refresh flag starts the reload that must fail.
  backEnd.answers[EVENTS] = () => new Refusal();
  act(() => void store.dispatch(setAgendaRefresh(true)));
  await act(() => settle());
  expect(screen.getByText('Visite')).toBeTruthy();
  expect(screen.getByLabelText('Réessayer')).toBeTruthy();
});

test.each([
  ['today, which was only shown,', null, 'Jeudi 6 mars 2025', null],
  ['today, which was chosen,', "Aujourd'hui, Dimanche 2 mars 2025, sélectionné", 'Jeudi 6 mars 2025', '2025-03-06'],
  ['another chosen day', 'Mercredi 19 mars 2025', 'Mercredi 19 mars 2025', '2025-03-19'],
])('after some nights %s is still right', async (_, chosen, title, stored) => {
  // Collects the listeners in place of the platform, so that the test can announce the return to
  // the foreground itself.
  const listeners: ((state: AppStateValue) => void)[] = [];
  jest.spyOn(appState, 'addListener').mockImplementation((listener) => {
    listeners.push(listener);
    return () => undefined;
  });
  jest.setSystemTime(new Date(2025, 2, 2, 20));
  const store = startConnected();
  const before = store.getState().agenda.agendaSelectedDay;
  renderWithStore(<AgendaScreenComponent />, store);
  await act(() => settle());
  if (chosen) fireEvent.press(screen.getByLabelText(chosen));

  // Four days pass while the component stays mounted, and only the listener can tell it.
  jest.setSystemTime(new Date(2025, 2, 6, 7));
  act(() => listeners.forEach((listener) => listener('active')));
  await act(() => settle());
  screen.getByText(title);
  // A null in the table means that the stored day must be the same as before the screen was shown.
  expect(store.getState().agenda.agendaSelectedDay).toBe(stored ?? before);
});
