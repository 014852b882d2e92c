import { act, fireEvent, screen } from '@testing-library/react-native';

import { setPsIdentifie } from '@/auth/connection/setPsIdentifie';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { RouteName } from '@/core/navigation/routes';
import { setActionSheetParams } from '@/core/store/eventSlice';
import { setMainTab } from '@/core/store/globalStatusSlice';
import type { AppDispatch } from '@/core/store/storeReference';
import { changePsBoite } from '@/messagerie/boites/boitesActions';
import { addDestinatairesToBrouillon } from '@/messagerie/brouillon/envoiMessageSlice';
import { closeWorkflow } from '@/messagerie/conversation/conversationActions';
import { enterConversation } from '@/messagerie/conversation/enterConversation';
import { openForm } from '@/messagerie/conversation/openForm';
import { replaceWorkflowExpert, startWorkflowSollicitationFromExpert } from '@/messagerie/demande/expertActions';
import { hasUnfinishedMessage, offerPostponed } from '@/messagerie/envoi/offerNonEnvoye';
import { repondreA } from '@/messagerie/envoi/reponseActions';
import { goToConversation } from '@/messagerie/notifications/goToConversation';
import { setFormulaireVisible, setSollicitationWithForm } from '@/messagerie/sollicitation/formulaireExpertSlice';
import { hangUp } from '@/messagerie/visio/callActions';
import { startWorkflow } from '@/messagerie/workflow/workflowActions';
import { workflowSelectors } from '@/messagerie/workflow/workflowSelectors';
import {
  addWorkflowDestinataire,
  deleteWorkflowDestinataires,
  setWorkflowPatient,
} from '@/messagerie/workflow/workflowSlice';
import { openPatientRecord } from '@/nimbra/patient/patientVisit';
import { alert } from '@/platform/alert';
import { backEnd, Created, HELD, NO_NETWORK, Refusal } from '@/testing/backEnd';
import { aDetail, aMessage, aRow } from '@/testing/records';
import { renderNavigator } from '@/testing/renderNavigator';
import { settle, startConnected } from '@/testing/startStore';
import { inOwnName } from './inOwnName';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));
jest.mock('@/platform/alert', () => ({ alert: jest.fn() }));

const TEXTE = 'Rédiger un message...';
const START = 'Démarrer la téléexpertise';
const MAIL = { source: 'MSS', type: 'MSS' };
const ALGUE = { libelle: 'Dr Algue', email: 'algue@mss.example' };
const destinataires = [{ idTechPS: 20, adresseMSS: 'algue@mss.example' }];

let store: ReturnType<typeof startConnected>;

const getWorkflow = () => workflowSelectors.current(store.getState());

/** Does something, lets its answers arrive, and gives the route that is then shown. */
async function after(change: () => unknown): Promise<string> {
  await act(async () => void change());
  await act(() => settle(1000));
  return NavigationService.getCurrentRoute();
}

const run = (action: Parameters<AppDispatch>[0]) => after(() => store.dispatch(action));
const goBack = () => after(NavigationService.back);
const write = (label: string, text: string) => after(() => fireEvent.changeText(screen.getByLabelText(label), text));
const press = (name: string) => after(() => fireEvent.press(screen.getByRole('button', { name })));

const getQuestion = () => store.getState().event.actionSheetParams;

/** Goes back from a message that was begun, once its author has agreed to lose it. */
async function throwAway(): Promise<string> {
  const shown = NavigationService.getCurrentRoute();
  expect(await goBack()).toBe(shown);
  const { title, callback } = getQuestion() ?? {};
  expect(title).toMatch(/^Voulez-vous quitter/);
  store.dispatch(setActionSheetParams(null));
  return after(() => callback?.());
}

/** Presses a button of the last alert, and gives what the alert said. */
async function answerAlert(name: string): Promise<string | undefined> {
  const [, text, buttons] = jest.mocked(alert).mock.lastCall ?? [];
  jest.mocked(alert).mockClear();
  await after(() => buttons?.find((button) => button.text === name)?.onPress?.());
  return text;
}

beforeEach(async () => {
  jest.mocked(alert).mockClear();
  store = startConnected();
  backEnd.answers = {
    '': () => HELD,
    'document-travail': () => new Created({ id: 40, source: 'K' }),
    '/Chat/1': () => aDetail(1),
    '/Chat/2': () => aDetail(2),
    '/MSS/3': () => aDetail(3, { ...MAIL, listeEchanges: [aMessage(30, { commentaireHtml: 'K+' })] }),
    'preferences-sollicitation': () => ({ idTechPsExpert: 30 }),
  };
  renderNavigator(store);
  await after(() => undefined);
});

test('a conversation opens above the message being written, which is found again as it was', async () => {
  await run(enterConversation(aRow(3, MAIL)));
  expect(await run(repondreA('Repondre'))).toBe('CreateMSS');
  await write('Objet', 'Potassium');
  // The answered mail is already open below the answer, and moves to the top. Another conversation then replaces it.
  expect(await run(enterConversation(aRow(3, MAIL)))).toBe('MSS');
  expect(await run(enterConversation(aRow(1)))).toBe('Conversation');
  expect(await goBack()).toBe('CreateMSS');
  expect(screen.getByLabelText('Objet').props.value).toBe('Potassium');
  expect(await throwAway()).toBe('BoiteReception');
  expect(getWorkflow()).toEqual({});
});

/** Begins a request to an expert who asks for no patient. */
async function beginRequest(): Promise<void> {
  const expert = { idTechPs: 30, libelle: 'Dr Zostère', idNatPs: '' };
  await run(startWorkflowSollicitationFromExpert({ expert }));
  expect(await press(START)).toBe('Conversation');
  await write(TEXTE, 'Votre avis ?');
}

test('a request whose first message is being written waits on its first screen', async () => {
  await beginRequest();
  await run(enterConversation(aRow(3, MAIL)));
  expect(await run(repondreA('Repondre'))).toBe('MSS');
  expect(await answerAlert('Annuler')).toContain('Voulez-vous abandonner');
  expect(await goBack()).toBe('CreateTeleexpertise');
  expect(await press(START)).toBe('Conversation');
  expect(store.getState().envoiMessage.commentaire).toBe('Votre avis ?');

  // A colleague's task is opened, which closes what is written in the user's own name.
  await after(() => NavigationService.navigate('Patients'));
  expect(await run(setPsIdentifie(8))).toBe('PatientsList');
  await after(() => NavigationService.navigate('InvitationColleague'));
  await write('Prénom et nom', 'Dr Algue');
  expect(await after(() => NavigationService.navigate('MessagerieTab'))).toBe('CreateTeleexpertise');
  expect(await press(START)).toBe('CreateTeleexpertise');
  expect(await answerAlert('Ouvrir')).toContain('formulaire en cours');
  expect(store.getState().userConnectionInfos.idTechPsIdentifie).toBe('7');
  expect(store.getState().envoiMessage.commentaire).toBe('Votre avis ?');

  // The request is sent while another conversation is open, which stays.
  backEnd.answers['create/sollicitation'] = () => HELD;
  await press('Envoyer');
  await run(enterConversation(aRow(1)));
  await after(() => backEnd.take('create/sollicitation').answer(new Created({ idConversation: 2, source: 'Chat' })));
  expect(store.getState().messagerie.selectedConversation?.idConversation).toBe(1);
  expect(store.getState().event.toastMessage).toBe('Votre message a bien été envoyé');
  expect(await goBack()).toBe('BoiteReception');
});

test('a request that was left while it was being sent says what has become of it', async () => {
  backEnd.answers['create/sollicitation'] = () => HELD;
  await beginRequest();
  await press('Envoyer');
  await goBack();
  await after(() => backEnd.take('create/sollicitation').answer(NO_NETWORK));
  expect(await answerAlert('Reprendre')).toContain('peut-être déjà envoyé');
  await press(START);
  expect(store.getState().envoiMessage.commentaire).toBe('Votre avis ?');

  await press('Envoyer');
  await goBack();
  await after(() => backEnd.take('create/sollicitation').answer(new Created({ idConversation: 2, source: 'Chat' })));
  expect(store.getState().event.toastMessage).toBe('Votre message a bien été envoyé');
  expect(alert).not.toHaveBeenCalled();
});

test('another message starts only once its author has given up what he typed, whose screen then closes', async () => {
  await run(startWorkflow({ type: 'create-conversation', destinataires }));
  await run(enterConversation(aRow(3, MAIL)));
  // Nothing was typed: there is nothing to ask.
  await run(startWorkflow({ type: 'create-conversation', destinataires }));
  expect(alert).not.toHaveBeenCalled();
  await write('Objet', 'Plaie');
  await run(enterConversation(aRow(3, MAIL)));

  expect(await run(repondreA('Transferer'))).toBe('MSS');
  expect(await answerAlert('Annuler')).toContain('« Plaie »');
  expect(getWorkflow()).toMatchObject({ type: 'create-conversation', objet: 'Plaie' });
  await run(repondreA('Transferer'));
  await answerAlert('Abandonner');
  expect(NavigationService.getCurrentRoute()).toBe('CreateMSS');
  expect(getWorkflow()).toMatchObject({ type: 'create-mss', objet: 'TR: Sujet 3' });
  expect(NavigationService.isOpen('CreateConversation')).toBe(false);
  expect(await goBack()).toBe('MSS');
});

test('messages that fail after they were left are offered one by one, until each is settled', async () => {
  backEnd.answers['create/conversation'] = () => HELD;
  for (const objet of ['Plaie', 'Radio']) {
    await run(startWorkflow({ type: 'create-conversation', objet, message: 'Vu', destinataires }));
    await press('Envoyer');
    await goBack();
  }
  await run(startWorkflow({ type: 'create-mss' }));
  for (const _ of [1, 2]) await after(() => backEnd.take('create/conversation').answer(NO_NETWORK));
  // He is writing another one: the question waits.
  expect(alert).not.toHaveBeenCalled();
  await goBack();
  expect(await answerAlert('Abandonner')).toContain('« Plaie »');
  expect(await answerAlert('Reprendre')).toContain('« Radio »');
  expect(getWorkflow()).toMatchObject({ type: 'create-conversation', objet: 'Radio', message: 'Vu' });

  // The resumed message isn't given up without a word either.
  await run(startWorkflow({ type: 'create-mss' }));
  expect(await answerAlert('Annuler')).toContain('« Radio »');

  // An unsent message waits for the end of a begun one, also while that one is covered.
  await press('Envoyer');
  await goBack();
  await run(startWorkflow({ type: 'create-mss', objet: 'Bilan', message: 'Vu' }));
  await write('Objet', 'Bilan du jour');
  await run(enterConversation(aRow(1)));
  await after(() => backEnd.take('create/conversation').answer(NO_NETWORK));
  await goBack();
  expect(alert).not.toHaveBeenCalled();
  await throwAway();
  expect(await answerAlert('Abandonner')).toContain('« Radio »');
  expect(alert).not.toHaveBeenCalled();
});

test('an answer that fails is offered by the name of its conversation once that one is closed, until it is settled', async () => {
  backEnd.answers.CreateDocumentTravail = () => ({ Id: 50 });
  backEnd.answers['/Send'] = () => HELD;
  const answerIn = async (id: number, text: string) => {
    await run(enterConversation(aRow(id, { idTechPsDelegant: 8 })));
    await write(TEXTE, text);
    await press('Envoyer');
  };
  const ofTisane = { idTechPsDelegant: 8, listeDestinataires: [{ idTechPs: 8, libelle: 'Dr Tisane' }] };
  for (const id of [1, 2]) backEnd.answers[`/Chat/${id}`] = () => aDetail(id, ofTisane);
  await answerIn(1, 'Bien reçu');
  // A text that was only begun waits in its conversation without a question.
  await run(enterConversation(aRow(2)));
  await write(TEXTE, 'Je regarde');
  await goBack();
  await after(() => backEnd.take('/Send').answer(new Refusal()));
  expect(await answerAlert('Plus tard')).toContain('« Sujet 1 »');

  // The second one fails in view: there is nothing to ask until he leaves.
  await answerIn(2, 'Vu');
  await after(() => backEnd.take('/Send').answer(NO_NETWORK));
  expect(alert).not.toHaveBeenCalled();
  await goBack();
  await run(setPsIdentifie(7));
  expect(await answerAlert('Reprendre')).toMatch(/« Sujet 2 » est peut-être déjà envoyé/);
  expect(store.getState().userConnectionInfos.idTechPsIdentifie).toBe(8);
  expect(store.getState().envoiMessage.commentaire).toBe('Vu');
  backEnd.answers['/Send'] = () => ({ idConversation: 2, source: 'Chat' });
  await press('Envoyer');
  expect(await goBack()).toBe('BoiteReception');
  // The first one was put off until the app comes back.
  expect(alert).not.toHaveBeenCalled();
  await run(offerPostponed());
  expect(await answerAlert('Abandonner')).toContain('« Sujet 1 »');
  expect(alert).not.toHaveBeenCalled();
});

const chooseExpert = () =>
  run(replaceWorkflowExpert({ dest: { idTechPs: 30, libelle: 'Dr Zostère', idNatPs: '' }, type: 'Expert' }));

test.each<[RouteName, Parameters<typeof startWorkflow>[0], () => Promise<unknown>]>([
  ['CreateConversation', { type: 'create-conversation', destinataires }, () => write('Objet', 'Plaie')],
  ['CreateConversation', { type: 'create-conversation' }, () => run(addWorkflowDestinataire(ALGUE))],
  ['CreateMSS', { type: 'create-mss', message: 'K+' }, () => write('Objet', 'Potassium')],
  ['CreateMssPatient', { type: 'create-mss-patient' }, () => write('INS', '184')],
  ['CreateCourrierPS', { type: 'create-courrier-ps' }, () => run(setWorkflowPatient({ ippr: 'P1', nom: 'ROSEAU' }))],
  ['CreateTeleexpertise', { type: 'create-teleexpertise' }, chooseExpert],
])('"Retour" asks before it throws away what was begun in %s', async (route, start, begin) => {
  expect(await run(startWorkflow(start))).toBe(route);
  expect(await goBack()).toBe('BoiteReception');
  await run(startWorkflow(start));
  await begin();
  expect(await throwAway()).toBe('BoiteReception');
  expect([getQuestion(), getWorkflow(), jest.mocked(alert).mock.calls]).toEqual([null, {}, []]);
});

test('"Retour" asks nothing once the only recipient is removed again', async () => {
  await run(startWorkflow({ type: 'create-conversation' }));
  await run(addWorkflowDestinataire(destinataires[0]));
  await run(deleteWorkflowDestinataires(destinataires[0]));
  expect(await goBack()).toBe('BoiteReception');
});

test('"Retour" asks in the thread of a begun request too, but not once it was sent', async () => {
  await beginRequest();
  expect(await throwAway()).toBe('BoiteReception');
  expect([getWorkflow(), hasUnfinishedMessage(store.getState())]).toEqual([{}, false]);
  await beginRequest();
  backEnd.answers['create/sollicitation'] = () => new Created({ idConversation: 2, source: 'Chat' });
  await press('Envoyer');
  expect(await goBack()).toBe('BoiteReception');
  expect(getQuestion()).toBeNull();
});

test.each<[string, string, () => Promise<unknown>]>([
  [
    'a new conversation',
    'create/conversation',
    () => run(startWorkflow({ type: 'create-conversation', objet: 'Plaie', message: 'Vu', destinataires })),
  ],
  ['a request', 'create/sollicitation', beginRequest],
])('%s that failed in view is offered when its author leaves, without another question', async (_, path, begin) => {
  backEnd.answers[path] = () => NO_NETWORK;
  await begin();
  await press('Envoyer');
  expect(await goBack()).toBe('BoiteReception');
  expect(getQuestion()).toBeNull();
  expect(await answerAlert('Reprendre')).toContain('peut-être déjà envoyé');
  expect(getWorkflow().type).toBeDefined();
});

test('a new conversation that arrives behind another one says so, and leaves that one open', async () => {
  backEnd.answers['create/conversation'] = () => HELD;
  await run(startWorkflow({ type: 'create-conversation', objet: 'Plaie', message: 'Vu', destinataires }));
  await press('Envoyer');
  await run(enterConversation(aRow(1)));
  await after(() => backEnd.take('create/conversation').answer(new Created({ idConversation: 2, source: 'Chat' })));
  expect(store.getState().event.toastMessage).toBe('Votre message a bien été envoyé');
  expect(store.getState().messagerie.selectedConversation?.idConversation).toBe(1);
  expect(await goBack()).toBe('BoiteReception');
  await run(closeWorkflow());
});

/** Answers a mail, and gives the route that is shown once the answer was sent. */
async function answerMail(): Promise<string> {
  await run(enterConversation(aRow(3, MAIL)));
  await run(repondreA('Repondre'));
  await run(addWorkflowDestinataire(ALGUE));
  backEnd.answers['create/mss'] = () => new Created({});
  return press('Envoyer');
}

test.each(['Absence', 'Preferences'] as const)(
  '%s stays open while a mail and a call are answered',
  async (settings) => {
    await after(() => NavigationService.navigate(settings));
    expect(await answerMail()).toBe(settings);
    await after(() => NavigationService.navigate({ name: 'ReceivedCall', params: { message: 'Dr Tisane' } }));
    expect(await run(hangUp())).toBe(settings);
  },
);

test("a form above a patient's record stays while a mail is answered, and while the form of a request is read", async () => {
  store.dispatch(setMainTab('Patients'));
  await run(openPatientRecord({ Id: 4 }));
  await after(() => NavigationService.navigate({ name: 'AddDocument', params: { edit: 0 } }));
  expect(await answerMail()).toBe('AddDocument');
  // An unsent mail is resumed over the form.
  await run(startWorkflow({ type: 'create-mss', message: 'Vu', destinataires: [ALGUE] }));
  await press('Envoyer');
  expect([NavigationService.isOpen('AddDocument'), NavigationService.isOpen('CreateMSS')]).toEqual([true, false]);
  await after(() => NavigationService.navigate('Patients'));

  await after(() => openForm(8, 4));
  await after(() => openForm(9, 4));
  // The first one comes to the front again, and the second one stays.
  await after(() => openForm(8, 4));
  expect(NavigationService.listAbove('AddDocument')).toMatchObject([{ name: 'FormDisplay' }, { name: 'FormDisplay' }]);
});

test("an expert's form asks before a tapped conversation closes it", async () => {
  await run(enterConversation(aRow(1)));
  await run(setSollicitationWithForm(true));
  await run(setFormulaireVisible(true));
  const getOpen = () => store.getState().messagerie.selectedConversation?.idConversation;
  await run(goToConversation(2, 'Conversation', 'Chat'));
  await answerAlert('Continuer la saisie');
  expect(getOpen()).toBe(1);
  await run(goToConversation(2, 'Conversation', 'Chat'));
  await answerAlert('Fermer sans enregistrer');
  expect(getOpen()).toBe(2);
});

test("a notification for the user himself asks once before it closes an expert's form of his colleague", async () => {
  const tap = inOwnName(() => goToConversation(2, 'Conversation', 'Chat'));
  backEnd.answers['/Chat/1'] = () => aDetail(1, { idTechPsDelegant: 8 });
  await run(enterConversation(aRow(1, { idTechPsDelegant: 8 })));
  await run(setSollicitationWithForm(true));
  await run(setFormulaireVisible(true));
  await run(tap(store.getState().notification));
  await answerAlert('Continuer la saisie');
  expect(store.getState().userConnectionInfos.idTechPsIdentifie).toBe(8);
  expect(store.getState().messagerie.selectedConversation?.idConversation).toBe(1);
  await run(tap(store.getState().notification));
  await answerAlert('Fermer sans enregistrer');
  expect(alert).not.toHaveBeenCalled();
  expect(store.getState().messagerie.selectedConversation?.idConversation).toBe(2);
});

test("an account chosen in the drawer asks before it closes an expert's form that waits in the other tab", async () => {
  await run(enterConversation(aRow(1)));
  await run(setSollicitationWithForm(true));
  await run(setFormulaireVisible(true));
  await after(() => NavigationService.navigate('Patients'));
  await run(changePsBoite(8));
  await answerAlert('Continuer la saisie');
  expect(store.getState().userConnectionInfos.idTechPsIdentifie).toBe('7');
  await run(changePsBoite(8));
  await answerAlert('Fermer sans enregistrer');
  expect(store.getState().userConnectionInfos.idTechPsIdentifie).toBe(8);
});

test("a logout asks before it throws away an expert's form that waits in the other tab", async () => {
  await run(enterConversation(aRow(1)));
  await run(setSollicitationWithForm(true));
  await run(setFormulaireVisible(true));
  await after(() => NavigationService.navigate('Patients'));
  await after(() => fireEvent.press(screen.getByLabelText('Déconnexion', { includeHiddenElements: true })));
  expect(getQuestion()?.title).toMatch(/^Si vous vous déconnectez/);
});

test.each<['ChoixDestinataires' | 'FinalisationExpertise', () => Promise<unknown>]>([
  ['ChoixDestinataires', () => run(addDestinatairesToBrouillon({ idTechPs: 20, libelle: 'Dr Algue' }))],
  ['FinalisationExpertise', () => write('Numéro de facturation du demandeur', '123')],
])('what was entered in %s is lost only once its author has agreed', async (route, enter) => {
  backEnd.answers['numeros-facturation'] = () => ({ 7: '' });
  backEnd.answers['niveaux-facturation'] = () => ['TE1'];
  const open = () => after(() => NavigationService.navigate(route));
  await run(enterConversation(aRow(1)));
  await open();
  expect(await goBack()).toBe('Conversation');
  await open();
  await enter();
  expect(await throwAway()).toBe('Conversation');

  await open();
  await enter();
  // A tapped message of the same conversation, and an account chosen in the drawer, close it too.
  expect(await run(goToConversation(1, 'Conversation', 'Chat'))).toBe(route);
  await answerAlert('Continuer la saisie');
  await run(changePsBoite(8));
  await answerAlert('Continuer la saisie');
  expect(NavigationService.getCurrentRoute()).toBe(route);
  await run(goToConversation(1, 'Conversation', 'Chat'));
  await answerAlert('Fermer sans enregistrer');
  expect(NavigationService.getCurrentRoute()).toBe('Conversation');
});

test('an unsent message waits until the first message of a request has been sent', async () => {
  backEnd.answers['create/conversation'] = () => HELD;
  await run(startWorkflow({ type: 'create-conversation', objet: 'Plaie', message: 'Vu', destinataires }));
  await press('Envoyer');
  await goBack();
  await beginRequest();
  await after(() => backEnd.take('create/conversation').answer(NO_NETWORK));
  backEnd.answers['create/sollicitation'] = () => HELD;
  await press('Envoyer');
  expect(alert).not.toHaveBeenCalled();
  await after(() => backEnd.take('create/sollicitation').answer(new Created({ idConversation: 2, source: 'Chat' })));
  expect(await answerAlert('Abandonner')).toContain('« Plaie »');
});
