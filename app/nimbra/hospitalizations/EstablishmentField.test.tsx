import { act, fireEvent, screen } from '@testing-library/react-native';

import { NavigationService } from '@/core/navigation/NavigationService';
import { backEnd, NO_NETWORK } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import type { SelectableListParameters } from '@/ui/list/SelectableListScreen';
import { EstablishmentField } from './EstablishmentField';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));
jest.mock('@/core/config/featureSwitchboard', () => ({
  ...jest.requireActual('@/core/config/featureSwitchboard'),
  isLocalStructureInSearch: () => true,
}));

test('after a lost answer only the same establishment is asked about before it is created again', async () => {
  const push = jest.spyOn(NavigationService, 'push').mockReturnValue();
  const { store } = renderWithStore(<EstablishmentField organization={null} onChange={jest.fn()} />, startConnected());
  const choose = async (Id: number) => {
    fireEvent.press(screen.getByText(/Locale$/));
    const [{ params }] = push.mock.lastCall as unknown as [{ params: SelectableListParameters }];
    await act(async () => void params.validateFunction([{ Id, FullName: `Clinique ${Id}` }]));
    await act(() => settle());
    return store.getState().event.actionSheetParams?.title;
  };
  backEnd.answers = { '': () => NO_NETWORK };
  expect(await choose(1)).toBeUndefined();
  backEnd.answers = { '': () => ({ Id: 9 }) };
  expect(await choose(2)).toBeUndefined();
  expect(await choose(1)).toMatch(/doublon/);
});
