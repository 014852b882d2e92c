import { registerServerSwitches } from './config/appConfig';
import {
  _chooseIconTypeConv,
  getDisplayedBoite,
  getTypeMessagerieByTypeConv,
  getTypeMessagerieByWorkflow,
  getTypeMessagerieFromConversation,
  getTypeMessagerieFromWorkflowType,
  type TypeConv,
} from './conversationTypes';

const GENERAL = ['BoiteReception', 'nonLus', 'tous', 'favoris', 'aTraiter'];
const OFF = {
  isCourrier: false,
  isMSS: false,
  isMSSMessages: false,
  isMSSPatient: false,
  isTeleExpertise: false,
  isDemandeAppui: false,
  isDisplayPreferenceResultat: false,
  isDisplayPreferenceRDV: false,
  isDGSUrgent: false,
};
const ON = Object.fromEntries(Object.keys(OFF).map((name) => [name, true]));

function displayedUnder(switches: Record<string, boolean>) {
  registerServerSwitches(() => switches);
  return getDisplayedBoite();
}

test.each([
  ['none', OFF, ['Conversation']],
  ['appointments', { ...OFF, isDisplayPreferenceRDV: true }, ['Conversation', 'RendezVous']],
  ['messages by secure mail', { ...OFF, isMSSMessages: true }, ['Conversation', 'MSS']],
  [
    'all',
    ON,
    [
      'Conversation',
      'Courrier',
      'MSS',
      'EchangePatient',
      'TeleExpertise',
      'DemandeAppui',
      'Resultat',
      'RendezVous',
      'DGS',
    ],
  ],
])('counters with the optional switches: %s', (_, switches, types) => {
  const boxes = displayedUnder(switches);
  expect(boxes.map((box) => box.libelle)).toEqual([...GENERAL, ...types]);
  expect(boxes[0].types.filter((type) => type !== 'MSSPatient')).toEqual(types);
});

test('what patients write is listed, and counted, in the general boxes and in that of patients', () => {
  const boxes = displayedUnder(ON);
  const listing = (type: TypeConv) => boxes.filter(({ types }) => types.includes(type)).map(({ libelle }) => libelle);
  expect(listing('EchangePatient')).toEqual([...GENERAL, 'EchangePatient']);
  expect(listing('MSSPatient')).toEqual([...GENERAL, 'EchangePatient']);
  expect(listing('CourrierPatient')).toEqual(['EchangePatient']);
});

test.each([
  ['create-conversation', 'Tchat', 'Tchat'],
  ['create-mss-patient', 'Mail', 'Mail'],
  ['create-courrier-ps', 'Mail', 'Mail'],
  ['edit-conversation', 'Inconnu', 'Tchat'],
  ['edit-demande-appui', 'Inconnu', 'Tchat'],
  ['whatever', 'Inconnu', 'Mail'],
])('%s is sent by %s and its working document deleted from %s', (workflow, sending, deletion) => {
  expect(getTypeMessagerieByWorkflow(workflow)).toBe(sending);
  expect(getTypeMessagerieFromWorkflowType(workflow)).toBe(deletion);
});

test('a conversation is asked of the service that holds it', () => {
  expect(getTypeMessagerieFromConversation({ type: 'TeleExpertise', idConversation: 7 })).toBe('Tchat');
  expect(getTypeMessagerieFromConversation({ type: 'DGS', idConversation: 7 })).toBe('Mail');
  expect(getTypeMessagerieFromConversation({ Id: 7, source: 'Tchat' })).toBe('Tchat');
  expect(getTypeMessagerieByTypeConv('Brouillon')).toBe('Mail');
  expect(() => getTypeMessagerieFromConversation({ type: 'Brouillon', idConversation: 7 })).toThrow(
    'Le type Brouillon est inconnu pour la conversation 7',
  );
});

test.each([
  [{ type: 'Resultat', estLue: true, patientIppr: '9' }, true, 'menu/iconResultats.png'],
  [{ type: 'RendezVous', estLue: false }, true, 'boiteReception/iconEvenementMessage.png'],
  [{ type: 'Courrier', estLue: true, patientIppr: '9' }, true, 'boiteReception/icon-ZERV-lue.png'],
  [{ type: 'Conversation', patientIppr: '9' }, true, 'boiteReception/icon-ZERV-non-lue.png'],
  [{ type: 'Conversation', patientIppr: '9' }, false, 'boiteReception/iconConversationMessage.png'],
  [{ type: 'Courrier', patientIppr: null }, true, 'boiteReception/iconPjMessage.png'],
])('the row %p, with folders %p, shows %s', (row, isFolder, picture) => {
  expect(_chooseIconTypeConv(row, () => isFolder)).toBe(picture);
});
