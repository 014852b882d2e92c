import { act, fireEvent, screen } from '@testing-library/react-native';

import type { ScreenProps } from '@/core/navigation/routes';
import { setDocumentRefresh } from '@/core/store/eventSlice';
import { setInternetConnection } from '@/core/store/globalStatusSlice';
import { files } from '@/platform/files';
import { backEnd, Refusal } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { CardItemComponent } from '@/ui/cards/CardItemComponent';
import { openPatientRecord } from '../patient/patientVisit';
import type { Attachment } from '../services/AttachmentService.types';
import { NO_RIGHTS_ON_FILE, setUserRightsOnPatientFile } from '../user/connectedUserInfosSlice';
import { AddDocumentScreen } from './AddDocumentScreen';
import { DocumentsComponent } from './DocumentsComponent';
import { saveDocument } from './saveDocument';
import { createSendCopies } from './sendCopies';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));
jest.mock('@/ui/cards/CardItemComponent', () => ({
  CardItemComponent: jest.fn(({ children }: { children: unknown }) => children),
}));

let store: ReturnType<typeof startConnected>;
const wait = () => act(() => settle());

beforeEach(() => {
  store = startConnected();
  store.dispatch(openPatientRecord({ Id: 1 }));
  store.dispatch(setUserRightsOnPatientFile({ ...NO_RIGHTS_ON_FILE, rightsOnFile: { CanSendDMPDocument: true } }));
});

test('ticking one of 300 documents draws again only the cards that change', async () => {
  backEnd.answers.GetAttachmentLightByPatientId = () =>
    Array.from({ length: 300 }, (_, index) => ({ Id: index + 1, Label: `Bilan ${index + 1}` }));
  renderWithStore(<DocumentsComponent />, store);
  await wait();
  for (const label of ['Envoyer des documents', 'Envoyer au DMP', 'Choisir Bilan 1'])
    fireEvent.press(screen.getByLabelText(label));
  await wait();
  expect(screen.getAllByRole('radio').length).toBeGreaterThan(3);

  jest.mocked(CardItemComponent).mockClear();
  fireEvent.press(screen.getByLabelText('Choisir Bilan 2'));
  await wait();
  expect(CardItemComponent).toHaveBeenCalledTimes(2);
});

test('a failed reload keeps the documents and offers to try again; offline the tab says so', async () => {
  backEnd.answers.GetAttachmentLightByPatientId = () => [{ Id: 1, Label: 'Bilan' }];
  renderWithStore(<DocumentsComponent />, store);
  await wait();
  backEnd.answers.GetAttachmentLightByPatientId = () => new Refusal();
  act(() => void store.dispatch(setDocumentRefresh(true)));
  await wait();
  screen.getByText('Bilan');
  screen.getByText('Réessayer');

  act(() => void store.dispatch(setInternetConnection(false)));
  screen.getByText('Non disponible hors-connexion.');
});

test('a shared document keeps its mode and its people when one of them cannot be fetched', async () => {
  const document: Attachment = {
    Id: 5,
    FileKey: 'k',
    Label: 'Avis',
    EmissionDate: '2025-04-03T00:00:00',
    ShareStatus: 'Partagé',
    SharingUsersIdList: [11, 12],
  };
  backEnd.answers.GetAttachmentLightByPatientId = () => [document];
  backEnd.answers.GetUserById = ({ query }) =>
    query.idUser === '11' ? { Id: 11, DisplayName: 'Dr Roc' } : new Refusal();
  const setParams = jest.fn();
  const props = { route: { params: { document } }, navigation: { setParams } } as unknown as ScreenProps<'AddDocument'>;
  renderWithStore(<AddDocumentScreen {...props} />, store);
  await wait();
  screen.getByText('Dr Roc');
  expect(screen.queryByLabelText('Privé')).toBeNull();

  act(() => void setParams.mock.calls[0][0].validate());
  await wait();
  expect(backEnd.received.at(-1)?.body).toMatchObject({
    ShareStatus: 'Partagé',
    SharingUserIdList: [11, 12],
    EmissionDate: '04/03/2025',
  });

  backEnd.answers.UpdateAttachement = () => new Refusal(400, '{"Message":"Ce type de fichier est interdit."}');
  act(() => void setParams.mock.calls[0][0].validate());
  await wait();
  expect(store.getState().event.toastErrorMessage).toBe('Ce type de fichier est interdit.');
});

test.each([
  ['cannot be fetched', () => new Refusal(), /pas pu être chargées/],
  ['may not be written', () => [{ Id: 41, Key: '1', CanWrite: false }], /pas les droits/],
])('nothing is sent when the category %s', async (_, reply, message) => {
  backEnd.answers.GetCategoriesForUser = reply;
  const form = {
    file: { name: 'a.pdf', type: 'application/pdf', data: 'QQ==' },
    title: 'Avis',
    comment: '',
    category: { name: 'Avis', key: 1 },
    uploadDate: new Date(),
    shareOption: 'Public' as const,
    sharedIds: [],
  };
  await expect(saveDocument(1, form)).rejects.toThrow(message);
  expect(backEnd.names()).not.toContain('CreateAttachment');
});

test('the copies go with their list, except those that a mail may have to upload again', async () => {
  const removeCopy = jest.spyOn(files, 'removeCopy').mockResolvedValue();
  const copies = createSendCopies();
  copies.keep(1, { uri: 'one' });
  copies.keep(2, { uri: 'two' });
  expect(copies.give([1])).toEqual([{ uri: 'one' }]);
  copies.end();
  copies.keep(3, { uri: 'late' });
  expect(removeCopy.mock.calls).toEqual([['two'], ['late']]);
});
