import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';

import { backEnd } from '@/testing/backEnd';
import { CLINICAL_TEXTS } from '@/testing/clinicalTexts';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { AddDocumentScreen } from './documents/AddDocumentScreen';
import { DocumentLineComponent } from './documents/DocumentLineComponent';
import { AddHospitalizationsScreen } from './hospitalizations/AddHospitalizationsScreen';
import { HospitalizationsLineComponent } from './hospitalizations/HospitalizationsLineComponent';
import { openPatientRecord } from './patient/patientVisit';
import type { Attachment } from './services/AttachmentService.types';
import type { PatientHospitalization } from './services/HospitalizationsService.types';
import { HistoryStatusPatientItem } from './status/HistoryStatusPatientItem';
import { PatientStatusDetailScreen } from './status/PatientStatusDetailScreen';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const COMMENT = CLINICAL_TEXTS.join('\n');
const StartDate = '2025-04-03T00:00:00';
const document: Attachment = { Id: 5, FileKey: 'k', Label: 'Avis', EmissionDate: StartDate, Comment: COMMENT };
const hospit = { Id: 5, StartDate, FreeOrganization: { Id: 3 }, Commentaire: COMMENT } as PatientHospitalization;
const status = { Id: 5, AffectedUser: { Id: 10 }, Type: { Id: 2 }, StartDate, Commentaire: COMMENT };

test.each([
  [
    'document',
    <DocumentLineComponent key="line" doc={document} sendOption={null} isSelected={false} onPressLine={jest.fn()} />,
    [AddDocumentScreen, { document }],
  ],
  ['stay', <HospitalizationsLineComponent key="line" hospit={hospit} />, [AddHospitalizationsScreen, { hospit }]],
  [
    'status',
    <HistoryStatusPatientItem key="line" statusData={status} onEdit={jest.fn()} deletePatientStatus={jest.fn()} />,
    [PatientStatusDetailScreen, { status }],
  ],
] as const)('the comment of a %s is shown, edited and sent as it was typed', async (_, line, [Screen, params]) => {
  const store = startConnected();
  store.dispatch(openPatientRecord({ Id: 1 }));
  backEnd.answers = {
    GetAllEnabledPatientStatusTypes: () => [{ Id: 2, Code: 'ACTIF', Label: 'Actif' }],
    GetAttachmentLightByPatientId: () => [document],
    GetPatientHospitalizationById: () => hospit,
    GetPatientStatusesForHistoric: () => [status],
  };
  renderWithStore(line, store);
  fireEvent.press(screen.getByRole('button', { expanded: false }));
  screen.getByText(COMMENT, { exact: false, normalizer: (text) => text });
  screen.unmount();

  const setParams = jest.fn();
  const props = { route: { params }, navigation: { setParams, isFocused: () => true } };
  const Editor = Screen as ComponentType<object>;
  renderWithStore(<Editor {...props} />, store);
  await act(() => settle());
  const field = screen.getByLabelText('Commentaire');
  expect(field.props.value).toBe(COMMENT);
  fireEvent.changeText(field, `${COMMENT}\nK<3`);
  await act(() => settle());
  const actions = Object.assign({}, ...setParams.mock.calls.flat()) as Record<string, () => unknown>;
  act(() => void (actions.validate ?? actions.sendData)());
  await act(() => settle());
  expect(Object.values(backEnd.received.at(-1)?.body ?? {})).toContain(`${COMMENT}\nK<3`);
});
