import { act, screen } from '@testing-library/react-native';

import type { ScreenProps } from '@/core/navigation/routes';
import { backEnd } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { ProfilContactEditScreen } from './ProfilContactEditScreen';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

test('the e-mail address is the stored one, and a null in place of the addresses means none', async () => {
  const store = startConnected();
  backEnd.answers.GetUserProfile = () => ({ Email: 'corrige@soins.example' });
  const props = {
    route: { params: { isReferent: true } },
    navigation: {},
  } as unknown as ScreenProps<'ProfilContactEdit'>;
  renderWithStore(<ProfilContactEditScreen {...props} />, store);
  await act(() => settle());
  expect(screen.getByLabelText('Email de notification')).toHaveDisplayValue('corrige@soins.example');
  screen.getByText('Aucune adresse enregistrée');
});
