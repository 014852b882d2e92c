import { FlashList } from '@shopify/flash-list';
import { act, fireEvent, screen } from '@testing-library/react-native';

import type { ScreenProps } from '@/core/navigation/routes';
import { backEnd, HELD } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import * as redirections from '../notifications/redirections';
import { PatientWorkListScreen } from './PatientWorkListScreen';
import { RemovalModal } from './RemovalModal';
import * as rules from './workList.rules';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

afterEach(() => jest.restoreAllMocks());

test.each([
  [{}, true],
  [{ ExpirationDateTime: '2999-01-01T00:00:00' }, true],
  [{ ExpirationDateTime: '2001-01-01T00:00:00' }, false],
  [{ DeletionDateTime: '2001-01-01T00:00:00' }, false],
  [{ IsRejected: true }, false],
  [{ IsHabilite: false }, false],
  [{ UserId: 8 }, false],
])('an entry with %j lets the user in: %s', (fields, isIn) => {
  const Habilitations = [{ Id: 1, UserId: 7, IsHabilite: true, ...fields }];
  expect(rules.isInCareCircle({ Id: 1, Habilitations }, '7')).toBe(isIn);
});

const member = (ProfessionalId: number, IsOwner = false) => ({ ProfessionalId, IsOwner });

test.each([
  ['SELF_AS_MEMBER', [member(7)]],
  ['LAST_MEMBER', [member(7, true)]],
  ['LAST_OWNER', [member(8, true), member(7)]],
  ['DEFAULT', [member(7, true), member(8, true)]],
  ['DEFAULT', [member(8), member(7, true)]],
])('%s when user 7 removes the first of %j', (expected, members) => {
  expect(rules.getRemovalCase(members, members[0], '7')).toBe(expected);
});

test('only saved members are to be deleted, also one who was added again', () => {
  const [kept, readded] = [7, 8].map((id) => ({ ...member(id), Id: id * 10 }));
  expect(rules.findRemoved([kept, readded, member(9)], [kept, member(8)])).toEqual([readded]);
});

test('of 2,000 patients only the near ones are drawn, and a letter neither asks nor draws them again', async () => {
  const store = startConnected();
  backEnd.answers.GetPatienstByWorkListId = () =>
    Array.from({ length: 2000 }, (_, Id) => ({ PatientId: Id, Patient: { Id, LastName: Id % 2 ? 'BRUME' : 'GIVRE' } }));
  const drawn = jest.spyOn(rules, 'isInCareCircle');
  const props = { route: { params: { worklistId: 1 } }, navigation: { setParams: () => undefined } };
  renderWithStore(<PatientWorkListScreen {...(props as unknown as ScreenProps<'PatientWorkList'>)} />, store);
  await act(() => settle());
  await act(() => settle());
  const shown = new Set(drawn.mock.calls.map(([{ Id }]) => Id));
  expect(shown.size).toBeGreaterThan(1);
  expect(shown.size).toBeLessThan(100);

  drawn.mockClear();
  fireEvent.changeText(screen.getByLabelText('Nom du patient'), 'b');
  await act(() => settle());
  expect(screen.UNSAFE_getByType(FlashList).props.data).toHaveLength(1000);
  expect(drawn.mock.calls.filter(([{ Id }]) => shown.has(Id))).toEqual([]);
  expect(backEnd.received).toHaveLength(1);
});

test.each([
  [true, 1],
  [false, 0],
])('an emergency access is asked once; list still in front: %s, records opened: %d', async (isInFront, count) => {
  const store = startConnected();
  backEnd.answers.GetPatienstByWorkListId = () => [{ PatientId: 3, Patient: { Id: 3, FullName: 'BRUME' } }];
  backEnd.answers.CreateAccesBrisDeGlace = () => HELD;
  const open = jest.spyOn(redirections, 'goToDetailPatient').mockReturnValue(async () => undefined);
  const navigation = { setParams: () => undefined, isFocused: () => isInFront };
  const props = { route: { params: { worklistId: 1 } }, navigation };
  renderWithStore(<PatientWorkListScreen {...(props as unknown as ScreenProps<'PatientWorkList'>)} />, store);
  fireEvent.press(await screen.findByLabelText('Demander l’accès au dossier de BRUME'));
  const button = screen.getByLabelText('Accès bris de glace');
  fireEvent.press(button);
  await act(() => settle());
  expect(backEnd.names()).not.toContain('CreateAccesBrisDeGlace');
  const question = store.getState().event.actionSheetParams;
  expect(question?.title).toContain('alerter les utilisateurs habilités');
  act(() => question?.callback());
  fireEvent.press(button);
  await act(() => settle());
  expect(backEnd.names().filter((name) => name === 'CreateAccesBrisDeGlace')).toHaveLength(1);

  await act(async () => backEnd.take('CreateAccesBrisDeGlace').answer(true));
  await act(() => settle());
  expect(open).toHaveBeenCalledTimes(count);
});

test('the last owner who leaves a list is asked before it is deleted for its other members', async () => {
  const store = startConnected();
  const members = [member(7, true), member(8)];
  const ignore = () => undefined;
  const modal = (
    <RemovalModal
      member={members[0]}
      members={members}
      idWorkList={5}
      onChange={ignore}
      onClose={ignore}
      onQuit={ignore}
    />
  );
  renderWithStore(modal, store);
  fireEvent.press(screen.getByLabelText('Supprimer la liste'));
  await act(() => settle());
  expect(backEnd.names()).not.toContain('RemoveWorklist');
  act(() => store.getState().event.actionSheetParams?.callback());
  await act(() => settle());
  expect(backEnd.names()).toContain('RemoveWorklist');
});
