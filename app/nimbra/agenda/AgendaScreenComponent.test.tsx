import { act, fireEvent, screen } from '@testing-library/react-native';

import { setAgendaRefresh } from '@/core/store/eventSlice';
import { backEnd, Refusal } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { AgendaScreenComponent } from './AgendaScreenComponent';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const EVENTS = 'GetEvenementsByUserAndPatientIds';

test('changing month or day asks nothing, and a failed reload keeps the events', async () => {
  jest.setSystemTime(new Date(2025, 2, 3));
  const store = startConnected();
  const event = { Id: 1, Label: 'Visite', DateDebut: '2025-04-09T09:00:00', DateFin: '2025-04-09T10:00:00' };
  backEnd.answers[EVENTS] = () => [{ Evenements: [event] }];
  renderWithStore(<AgendaScreenComponent />, store);
  await act(() => settle());
  backEnd.received = [];

  fireEvent.press(screen.getByLabelText('Mois suivant'));
  fireEvent.press(screen.getByLabelText('Mercredi 9 avril 2025, 1 événement'));
  await act(() => settle());
  expect([backEnd.names(), store.getState().agenda.agendaSelectedDay]).toEqual([[], '2025-04-09']);

  backEnd.answers[EVENTS] = () => new Refusal();
  act(() => void store.dispatch(setAgendaRefresh(true)));
  await act(() => settle());
  expect(screen.getByText('Visite')).toBeTruthy();
  expect(screen.getByLabelText('Réessayer')).toBeTruthy();
});
