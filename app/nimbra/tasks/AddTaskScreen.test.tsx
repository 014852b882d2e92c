import { screen } from '@testing-library/react-native';

import { openPlace } from '@/testing/wholeRecords/openPlace';
import { AddTaskScreen } from './AddTaskScreen';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const TYPE = { Id: 3, Type: 1, Label: 'Entretien familial', IsRelatedToLinkedFolders: true };

test.each([
  ['can', 'himself', 7],
  ['can’t', 'a colleague', 30],
])('a user %s choose relatives of the patient while the task is for %s', async (can, _, UserId) => {
  const task = { Id: 5, AlertType: TYPE, PatientId: 1, Receivers: [{ UserId, User: { Id: UserId } }] };
  await openPlace({
    place: 'a task',
    sentTo: 'UpdatePatientStepAlert',
    Screen: AddTaskScreen,
    params: { task },
    answers: { GetPatientStepAlertById: () => task, GetPatientStepAlertTypeByType: () => [TYPE] },
    change: [],
    save: 'validateTask',
  });
  const row = screen.getByLabelText(/^Autre\(s\) patient\(s\)/);
  if (can === 'can') expect(row).toBeEnabled();
  else expect(row).toBeDisabled();
});
