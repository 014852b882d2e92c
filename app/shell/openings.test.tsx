import { act, fireEvent, screen, within } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { View } from 'react-native';

import { getConversationKey } from '@/messagerie/boites/inbox.rules';
import { setConversationsList } from '@/messagerie/boites/messagerieSlice';
import { LienDocument } from '@/messagerie/documents/LienDocument';
import { ApercuConversation } from '@/messagerie/inbox/rows/ApercuConversation';
import { DisplayDocComponent } from '@/nimbra/documents/DisplayDocComponent';
import { DocumentLineComponent } from '@/nimbra/documents/DocumentLineComponent';
import { AddPIDComponent } from '@/nimbra/identity/blocks/AddPIDComponent';
import { NewsLineComponent } from '@/nimbra/news/NewsLineComponent';
import { openPatientRecord } from '@/nimbra/patient/patientVisit';
import { DocumentLine } from '@/nimbra/tasks/TaskFields';
import { NO_RIGHTS_ON_FILE, setUserRightsOnPatientFile } from '@/nimbra/user/connectedUserInfosSlice';
import { files } from '@/platform/files';
import { backEnd, HELD, Refusal } from '@/testing/backEnd';
import { aRow } from '@/testing/records';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const nothing = () => undefined;
const attachment = (Id: number) => ({ Id, FileKey: `${Id}`, FileName: `${Id}.pdf` });
const letter = (id: number) => aRow(id, { type: 'Resultat', source: 'Courrier' });
const INBOX = { triDateDerniereActivite: true, onHold: nothing };
const inThread = (idLocalDoc: number) => ({ idLocalDoc, idEts: 9, nomDocument: `${idLocalDoc}.png` });

test.each<[string, (id: number) => ReactElement]>([
  [
    'the documents of a record',
    (id) => <DocumentLineComponent doc={attachment(id)} sendOption={null} isSelected={false} onPressLine={nothing} />,
  ],
  ['the news', (id) => <NewsLineComponent actu={{ Id: id, Domaine: 'DOCUMENT', Data: attachment(id) }} />],
  ['the form of a document', (id) => <DisplayDocComponent documentFetched={attachment(id)} askToDelete={nothing} />],
  [
    'the proof of an identity',
    (id) => (
      <AddPIDComponent
        form={{ identity: { IDCardType: 'CNI', IdentityCardFileKey: `${id}` }, change: nothing }}
        existing={{ id: 1, removeFileAndSave: nothing }}
      />
    ),
  ],
  ['a task', (id) => <DocumentLine patientId={1} fileKey={`${id}`} disabled={false} />],
  ['a message', (id) => <LienDocument doc={inThread(id)} />],
  ['the photos of a message', (id) => <LienDocument doc={inThread(id)} showImage />],
  ['the inbox', (id) => <ApercuConversation conversationKey={getConversationKey(letter(id))} {...INBOX} />],
])('in %s, the document that was tapped shows that it is on its way, and no other', async (_, draw) => {
  const store = startConnected();
  store.dispatch(openPatientRecord({ Id: 1 }));
  const rightsOnFile = { CanSeePatientDocument: true };
  const rightsOnDocTypes = [{ CategoryId: 3, CanWrite: true }];
  store.dispatch(setUserRightsOnPatientFile({ ...NO_RIGHTS_ON_FILE, rightsOnFile, rightsOnDocTypes }));
  store.dispatch(setConversationsList([letter(1), letter(2)]));
  jest.spyOn(files, 'open').mockResolvedValue({ closed: new Promise(() => undefined) });
  backEnd.answers = {
    GetFAttachmentCategoryForIdentityCardDocument: () => ({ Id: 3 }),
    DownloadAttachment: () => HELD,
    documents: () => HELD,
    GetMultiDoc: ({ body }) => (JSON.stringify(body).includes('ORIGINAL') ? HELD : []),
    GetAttachmentLightByPatientIdAndFileKey: ({ query }) => attachment(Number(query.fileKey)),
  };
  renderWithStore(
    <>
      {[1, 2].map((id) => (
        <View key={id} testID={`${id}`}>
          {draw(id)}
        </View>
      ))}
    </>,
    store,
  );
  await act(() => settle());
  const isComing = () =>
    [1, 2].map((id) => within(screen.getByTestId(`${id}`)).queryAllByText('Ouverture en cours').length);
  expect(isComing()).toEqual([0, 0]);

  fireEvent.press(within(screen.getByTestId('1')).getByLabelText(/^Ouvrir|^1.png$|résultat/));
  await act(() => settle());
  expect(isComing()).toEqual([1, 0]);
  const [{ answer }] = backEnd.held;
  answer(new Refusal());
  await act(() => settle());
  expect(isComing()).toEqual([0, 0]);
});
