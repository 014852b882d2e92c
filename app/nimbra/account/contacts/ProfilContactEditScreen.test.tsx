import { act, screen } from '@testing-library/react-native';

import type { ScreenProps } from '@/core/navigation/routes';
import { backEnd } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { ProfilContactEditScreen } from './ProfilContactEditScreen';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

test('the e-mail address is the stored one, and an organisation may have no addresses', async () => {
  const store = startConnected();
  backEnd.answers.GetUserProfile = () => ({ Email: 'corrige@soins.example' });
  backEnd.answers.GetUserAddressesByUserId = () => null;
  const props = { route: { params: { isReferent: true } }, navigation: {} } as unknown;
  renderWithStore(<ProfilContactEditScreen {...(props as ScreenProps<'ProfilContactEdit'>)} />, store);
  await act(() => settle());
  expect(screen.getByLabelText('Email de notification')).toHaveDisplayValue('corrige@soins.example');
  screen.getByText('Aucune adresse enregistrée');
});
