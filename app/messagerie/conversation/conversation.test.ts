/** @jest-environment node */
import { NavigationService } from '@/core/navigation/NavigationService';
import { setConfigurationFrontFromServeur } from '@/core/store/globalStatusSlice';
import type { AppStore } from '@/core/store/storeReference';
import { setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { openPatientRecord } from '@/nimbra/patient/patientVisit';
import { setUserRights } from '@/nimbra/user/connectedUserInfosSlice';
import { backEnd, HELD, Refusal } from '@/testing/backEnd';
import { aDetail, aMessage, aRow } from '@/testing/records';
import { settle, startConnected } from '@/testing/startStore';
import { setConversationDetails } from '../boites/messagerieSlice';
import { enterConversation } from './enterConversation';
import { beginOpening } from './opening';
import { editerSynthese } from './conversationActions';
import { openCreationPatient, openPatientFile, showPatientOfRow, showPatientRecord } from './patientFileActions';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

let store: AppStore;

beforeEach(() => {
  store = startConnected();
});

test('a conversation without messages that a search has found is loaded twice, not for ever', async () => {
  jest.spyOn(NavigationService, 'getCurrentRoute').mockReturnValue('Conversation');
  backEnd.answers['/Chat/1'] = () => HELD;
  void store.dispatch(enterConversation(aRow(1), 'potassium'));
  for (let count = 0; count < 2; count++) {
    await settle();
    backEnd.take('/Chat/1').answer({ ...aDetail(1), listeEchanges: count ? [] : null });
  }
  await settle();
  expect(backEnd.isAsked('/Chat/1')).toBe(false);
});

test('a synthesis begins with all messages but deleted ones and earlier syntheses', () => {
  const withDocument = (idTypePiece?: number) => ({ listeDocuments: [{ idLocalDoc: 1, idTypePiece }] });
  const listeEchanges = [
    aMessage(1),
    aMessage(2, { isDeleted: true }),
    aMessage(3, withDocument(40)),
    aMessage(4, withDocument(41)),
    aMessage(5, withDocument()),
  ];
  store.dispatch(setConfigurationFrontFromServeur({ documents: { typePieceSynthese: ['40'] } }));
  store.dispatch(setConversationDetails(aDetail(1, { listeEchanges })));
  store.dispatch(editerSynthese());
  expect(store.getState().conversation).toMatchObject({
    editionSynthese: true,
    selectedEchanges: { 1: true, 4: true, 5: true },
  });
  expect(Object.keys(store.getState().conversation.selectedEchanges)).toHaveLength(3);
});

test.each([
  [
    { Id: 3, BirthLastName: 'ORVAL', FirstName: 'Jeanne' },
    { name: 'DetailPatient', params: { patientName: 'ORVAL Jeanne' } },
  ],
  [new Refusal(500, 'Patient inconnu'), { name: 'NotFound', params: { message: 'Patient inconnu' } }],
])('the file of a patient answered as %j', async (answer, target) => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
  backEnd.answers[''] = () => answer;
  await store.dispatch(openPatientFile('42'));
  expect(navigate.mock.lastCall?.[0]).toEqual(target);
});

test('a file that comes once another conversation is open is not shown over it', async () => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockClear().mockReturnValue();
  backEnd.answers[''] = () => HELD;
  const opening = store.dispatch(openPatientFile('42'));
  await settle();
  beginOpening({ idConversation: 2, idTechPsDelegant: 7, route: 'Conversation', key: 'Chat/7/2' });
  backEnd.take('GetPatientSearchByPatientId').answer({ Id: 42 });
  await opening;
  expect(navigate).not.toHaveBeenCalled();
});

test.each([
  ['42', 42, 0],
  ['43', 43, 1],
])('with the record of 42 open, a conversation about %s leads to %i', async (ippr, Id, requests) => {
  jest.spyOn(NavigationService, 'navigate').mockReturnValue();
  store.dispatch(openPatientRecord({ Id: 42 }));
  backEnd.answers[''] = () => ({ Id: 43 });
  store.dispatch(showPatientRecord(ippr, 'Conversation'));
  await settle();
  expect(store.getState().patient.patientData).toEqual({ Id });
  expect(backEnd.received).toHaveLength(requests);
});

test.each([
  [true, 'Patients'],
  [false, 'NotFound'],
])('for an account that has delegated its records: %s, a new patient leads to %s', (estDelegueDossier, route) => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockClear().mockReturnValue();
  jest.spyOn(NavigationService, 'layOver').mockReturnValue();
  const listeDelegants = [{ idTechPs: 8, libelle: 'Dr Tisane', emailMSS: null, estDelegueDossier }];
  store.dispatch(setUserConnectionInfos({ idTechPs: '7', idTechPsIdentifie: 8, listeDelegants }));
  store.dispatch(setUserRights({ CanCreatePatients: true }));
  store.dispatch(openCreationPatient());
  const [[target]] = navigate.mock.calls;
  expect(typeof target === 'string' ? target : target.name).toBe(route);
});

test("the patient of a colleague's row is opened in his name", async () => {
  jest.spyOn(NavigationService, 'navigate').mockReturnValue();
  backEnd.answers[''] = () => ({ Id: 42 });
  await store.dispatch(showPatientOfRow(aRow(1, { idTechPsDelegant: 8, patientIppr: '42' })));
  await settle();
  const asked = backEnd.received.find(({ name }) => name === 'GetPatientSearchByPatientId');
  expect(asked?.headers['x-claims-iddelegant']).toBe('8');
  expect(store.getState()).toMatchObject({
    patient: { patientData: { Id: 42 } },
    userConnectionInfos: { idTechPsIdentifie: 8 },
  });
});
