import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';

import { logError } from '@/platform/log';
import { storeVersion } from '@/platform/storeVersion';
import { UpdatePopup } from './UpdatePopup';

const TITLE = 'Mise à jour disponible';

beforeEach(() => jest.spyOn(storeVersion, 'getPackageName').mockReturnValue('region.sante.recette'));
afterEach(() => jest.restoreAllMocks());

test('a newer version leads to its page in the store', async () => {
  const ask = jest.spyOn(storeVersion, 'needUpdate');
  ask.mockResolvedValue({ isNeeded: true, storeUrl: 'https://magasin.example/kalyra' });
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  render(<UpdatePopup />);

  fireEvent.press(await screen.findByRole('button', { name: 'Mettre à jour' }));
  expect(ask).toHaveBeenCalledWith({ provider: 'playStore', packageName: 'region.sante' });
  expect(screen.queryByText(TITLE)).toBeNull();
  await waitFor(() => expect(open).toHaveBeenCalledWith('https://magasin.example/kalyra'));
});

test('a store that can’t be asked only leaves a line in the log', async () => {
  jest.spyOn(storeVersion, 'needUpdate').mockRejectedValue(new Error('offline'));
  render(<UpdatePopup />);
  await waitFor(() => expect(logError).toHaveBeenCalled());
  expect(jest.mocked(logError).mock.calls[0][0]).toBe('Erreur lors de la vérification de la version :');
  expect(screen.queryByText(TITLE)).toBeNull();
});
