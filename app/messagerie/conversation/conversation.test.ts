/** @jest-environment node */
import type { Echange } from '../../api/conversation.types';
import { NavigationService } from '../../core/navigation/NavigationService';
import { setConfigurationFrontFromServeur } from '../../core/store/globalStatusSlice';
import type { AppStore } from '../../core/store/storeReference';
import { setConversationDetails } from '../inbox/messagerieSlice';
import { backEnd, Refusal } from '../inbox/testing/fakeBackEnd';
import { aRow, openInbox } from '../inbox/testing/inboxStore';
import { editerSynthese } from './conversationActions';
import { openPatientFile } from './patientFileActions';

jest.mock('../../platform/build', () => ({
  build: { edition: 'KESTRAL', environment: 'INT', hosts: {}, certificatePrefix: '', autoLogin: '' },
}));
jest.mock('../../platform/guid', () => jest.requireActual('../../platform/guid/index.web'));
jest.mock('../../platform/http', () => jest.requireActual('../inbox/testing/fakeBackEnd'));
jest.mock('../../platform/log');

const message = (idEchange: number, fields: Partial<Echange> = {}): Echange => ({
  idEchange,
  auteur: { idTechPs: 8 },
  dateHeure: '2024-06-20T08:00:00Z',
  commentaire: 'Pansement refait',
  ...fields,
});

let store: AppStore;

beforeEach(() => {
  store = openInbox();
});

test('a synthesis begins with all messages but deleted ones and earlier syntheses', () => {
  const withDocument = (idTypePiece?: number) => ({ listeDocuments: [{ idLocalDoc: 1, idTypePiece }] });
  const listeEchanges = [
    message(1),
    message(2, { isDeleted: true }),
    message(3, withDocument(40)),
    message(4, withDocument(41)),
    message(5, withDocument()),
  ];
  store.dispatch(setConfigurationFrontFromServeur({ documents: { typePieceSynthese: ['40'] } }));
  store.dispatch(setConversationDetails({ ...aRow(), listeEchanges }));
  store.dispatch(editerSynthese());
  expect(store.getState().conversation).toMatchObject({
    editionSynthese: true,
    selectedEchanges: { 1: true, 4: true, 5: true },
  });
  expect(Object.keys(store.getState().conversation.selectedEchanges)).toHaveLength(3);
});

test.each([
  [
    { Id: 3, BirthLastName: 'ORVAL', FirstName: 'Jeanne', IsConnectedUserFavorite: true },
    { name: 'DetailPatient', params: { patientName: 'ORVAL Jeanne', isFavourite: true, goBackToConv: 'Conversation' } },
  ],
  [new Refusal('Patient inconnu'), { name: 'NotFound', params: { message: 'Patient inconnu' } }],
])('the file of a patient answered as %j', async (answer, target) => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
  backEnd.answer = () => answer;
  await store.dispatch(openPatientFile('42', 'Conversation'));
  expect(navigate).toHaveBeenLastCalledWith(target);
});
