import { act, fireEvent, screen } from '@testing-library/react-native';

import { backEnd } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { openPatientRecord } from '../patient/patientVisit';
import { QuestionnairesComponent } from './QuestionnairesComponent';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

test('choosing the chosen theme again shows all forms', async () => {
  const store = startConnected();
  store.dispatch(openPatientRecord({ Id: 1, ActiveMedicalThemes: [] }));
  backEnd.answers = {
    GetPatientSteps: () => [1, 2].map((Id) => ({ Id, StepTypeId: Id })),
    GetMainMedicalThemesForPatient: () => [{ Id: 1, Label: 'Diabète', StepTypes: [{ Id: 1 }] }],
  };
  renderWithStore(<QuestionnairesComponent />, store);
  await act(() => settle());

  const chooseFirst = () => {
    const [, picker] = screen.getAllByLabelText('Thème médical');
    fireEvent(picker, 'select', { nativeEvent: { position: 1 } });
    return screen.getAllByLabelText(/^Consulter/).length;
  };
  expect([chooseFirst(), chooseFirst()]).toEqual([1, 2]);
});
