import { act, fireEvent, screen } from '@testing-library/react-native';

import type { ScreenProps } from '@/core/navigation/routes';
import { backEnd } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { openPatientRecord } from '../patient/patientVisit';
import { AddManuallyOrganizationScreen } from './AddManuallyOrganizationScreen';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

test('an entry of the care circle is saved with its own identifiers, once its input is right', async () => {
  const habilitation = {
    Id: 5,
    IsHabilite: true,
    Roles: [{ Id: 4, Libelle: 'Aidant' }],
    FreeOrganizationZipCode: '00100',
    FreeOrganization: { Id: 9, Label: 'Portage', Address: '4 quai Haut, 00100 Val', City: 'Val', ZipCode: '00100' },
  };
  const setParams = jest.fn();
  const props = { route: { params: { mode: 'HABILITATIONS', habilitation } }, navigation: { setParams } };
  const store = startConnected();
  backEnd.answers.HabilitationsForPatient = () => [habilitation];
  store.dispatch(openPatientRecord({ Id: 1 }));
  renderWithStore(
    <AddManuallyOrganizationScreen {...(props as unknown as ScreenProps<'AddManuallyOrganization'>)} />,
    store,
  );
  const saveWith = async (email: string) => {
    fireEvent.changeText(screen.getByLabelText('Email'), email);
    act(() => void setParams.mock.calls[0][0].sendData());
    await act(() => settle());
    return backEnd.received.flatMap(({ body }) => body ?? []);
  };

  expect(await saveWith('portage')).toEqual([]);
  expect(await saveWith('portage@val.example')).toMatchObject([
    {
      habilitationId: 5,
      isHabilite: true,
      roleIds: [4],
      userEmail: 'portage@val.example',
      freeUser: null,
      freeOrganization: { Id: 9, Label: 'Portage', Address: '4 quai Haut', City: 'Val' },
    },
  ]);
  expect(store.getState().event.habilitationsRefresh).toBe(true);
});
