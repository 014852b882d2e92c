/*
 * The actions run on a connected store against a simulated back end, whose answers are set by name
 * and whose received requests can be inspected. Most tests start from open(), tick people with
 * chooseMembre, let the background work settle, and then send the addition. What counts is which
 * requests left, what they carried, and who remains among the recipients. Answers can be refused,
 * lost or held back, to check the moments when the picker, the draft and the server disagree.
 */
import { getAllListChoixDestinataires } from '@/annuaire/lists/listesActions';
import { ActeurDossierPatientService } from '@/annuaire/patients/ActeurDossierPatientService';
import { closePicker, openPicker } from '@/annuaire/picker/pickerActions';
import { setToggleFeatures } from '@/core/store/globalStatusSlice';
import { backEnd, HELD, NO_NETWORK, Refusal } from '@/testing/backEnd';
import { aDetail, aMessage, aRow } from '@/testing/records';
import { settle, startConnected } from '@/testing/startStore';
import {
  initWorkflowByName,
  setCommentaire,
  setFichiersTravail,
  setIdDocumentTravail,
  setImportance,
  setRepondreAEchange,
} from '../brouillon/envoiMessageSlice';
import { bindBrouillon, enterConversation } from '../conversation/enterConversation';
import { loadCurrentConversationDetail } from '../conversation/loadConversation';
import { workflowStarted } from '../workflow/workflowSlice';
import { ajoutDestinatairesConversation } from './ajoutDestinatairesConversation';
import { ajoutDestinataireFromModuleRecherchePS, chooseMembre } from './destinatairesActions';

// Jest moves this call above the imports, so the tested modules already get this build when they
// are loaded.
jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const brume = { idTechPs: 7, libelle: 'Dr Brume', email: 'brume@soins.example' };
/**
 * A last visit of null means "known, and never": the server isn't asked about her. Leaving the
 * field out, as a later test does, makes it undefined and causes the question.
 */
const lea = { idTechPS: '1', prenom: 'Léa', nom: 'Ambre', derniereConsultationMessagerie: null };

/**
 * Enters a conversation with members 7 and 8, who become the draft's recipients, and opens a
 * picker, without which chooseMembre adds nobody. The identifiers are compared as strings because
 * members have numbers and directory entries have strings.
 */
async function open() {
  const store = startConnected();
  backEnd.answers['/Chat/1'] = () => aDetail(1, { listeDestinataires: [brume, { idTechPs: 8, email: null }] });
  backEnd.answers.CreateDocumentTravail = () => ({ Id: 50 });
  backEnd.answers.Send = () => ({ idConversation: 1 });
  await store.dispatch(enterConversation(aRow(1)));
  const picker = store.dispatch(openPicker());
  const recipients = () => store.getState().envoiMessage.destinataires.map(({ idTechPs }) => String(idTechPs));
  return { store, picker, recipients };
}

test('the notice is a message of its own: the unfinished answer neither leaves with it nor changes', async () => {
  const { store } = await open();
  const file = { Id: 3, NomFichierTravail: 'bilan.pdf', MimeType: 'application/pdf', Date: '', IdTypePiece: 1 };
  // Every field set here differs from a fresh draft, so that anything leaking into the notice is
  // noticed.
  const typed = [setCommentaire('TA < 10'), setImportance('Haute'), setRepondreAEchange(aMessage(10))];
  for (const action of [...typed, setIdDocumentTravail(40), setFichiersTravail([file])]) store.dispatch(action);
  // Her address is null like that of member 8. She must still count as new.
  await store.dispatch(chooseMembre({ ...lea, email: null }));
  await store.dispatch(chooseMembre({ ...lea, idTechPS: '2', libelle: 'Dr Zinc' }));
  await settle();
  // The recipients are left out of the comparison, since the addition is meant to change them.
  const { destinataires: _, ...draft } = store.getState().envoiMessage;

  await store.dispatch(ajoutDestinatairesConversation());
  const [created, sent] = ['CreateDocumentTravail', 'Send'].map((end) =>
    backEnd.received.find(({ name }) => name === end),
  );
  // The document is a new one, with Id 0 instead of the draft's 40, and has the normal importance
  // although the draft's is high.
  expect(created?.body).toMatchObject({
    documentTravail: {
      Id: 0,
      IdConversation: 1,
      Importance: 'Normale',
      Commentaire: '** Ajout de Léa Ambre, Dr Zinc dans la conversation **',
      Destinataires: expect.arrayContaining(['1', '2']),
    },
  });
  expect(created?.body).not.toHaveProperty('documentTravail.ReplyToEchange');
  expect(sent?.query.idDocumentTravail).toBe('50');
  expect(store.getState().envoiMessage).toMatchObject(draft);
});

test('after a lost answer the members are loaded again, so that nobody is added twice', async () => {
  const { store } = await open();
  // The server adds the person and only then loses its answer: from here on, the conversation
  // lists her as a member.
  backEnd.answers.Send = () => {
    backEnd.answers['/Chat/1'] = () => aDetail(1, { listeDestinataires: [brume, { idTechPs: '1' }] });
    return NO_NETWORK;
  };
  const add = async () => {
    await store.dispatch(chooseMembre(lea));
    await settle();
    await store.dispatch(ajoutDestinatairesConversation());
    await settle();
  };
  await add();
  expect(store.getState().event.toastErrorMessage).toMatch(/peut-être déjà/);
  // The second attempt finds her among the reloaded members and ends before creating a document,
  // so a single sending remains.
  await add();
  expect(backEnd.names().filter((name) => name === 'Send')).toHaveLength(1);
});

test('a member under another identifier but the same address is nobody new', async () => {
  const { store } = await open();
  // Her identifier is 1 and Dr Brume's is 7, so only the shared address can make them the same
  // person.
  await store.dispatch(chooseMembre({ ...lea, email: brume.email }));
  await settle();
  await store.dispatch(ajoutDestinatairesConversation());
  expect(backEnd.names()).not.toContain('CreateDocumentTravail');
});

test('ticks outlast a change of members, and end with the picker', async () => {
  const { store, picker, recipients } = await open();
  const reload = (...ids: number[]) => {
    backEnd.answers['/Chat/1'] = () => aDetail(1, { listeDestinataires: ids.map((idTechPs) => ({ idTechPs })) });
    return store.dispatch(loadCurrentConversationDetail());
  };
  for (const idTechPS of ['1', '2']) await store.dispatch(chooseMembre({ ...lea, idTechPS }));
  await settle();
  // Person 2 is both ticked and now a member, and must be listed once. Person 1 is still only
  // ticked and comes after the members.
  await reload(7, 2);
  expect(recipients()).toEqual(['7', '2', '1']);
  // Closing the picker ends the protection of the ticks: the next reload leaves the members alone.
  store.dispatch(closePicker(picker));
  await reload(7);
  expect(recipients()).toEqual(['7']);
});

test('the care actors offered are those of the conversation’s patient, not of a message left unfinished', async () => {
  const store = startConnected();
  backEnd.answers['/Chat/1'] = () => aDetail(1, { patientIppr: '41' });
  await store.dispatch(enterConversation(aRow(1)));
  const patient = { ippr: '42' };
  // This leaves patient 42 in the draft while the open conversation is about patient 41.
  store.dispatch(workflowStarted({ idTechPsConnecte: '7', features: {} }, { type: 'create-conversation', patient }));
  const asked = jest.spyOn(ActeurDossierPatientService, 'getListeActeursPatientsByIppr');
  await store.dispatch(getAllListChoixDestinataires(false));
  expect(asked.mock.calls.map(([, ippr]) => ippr)).toEqual(['41']);
});

test('a failed addition says so, and leaves no recipient behind', async () => {
  const { store, recipients } = await open();
  // A refusal is an answer, so the message says plainly that the sending failed, not that it
  // perhaps succeeded.
  backEnd.answers.Send = () => new Refusal(500);
  await store.dispatch(chooseMembre(lea));
  await settle();
  const adding = store.dispatch(ajoutDestinatairesConversation());
  // Not awaiting the addition first imitates the screen, which closes right after starting it. If
  // the action read the recipients any later, it would find nobody new and show no error.
  store.dispatch(bindBrouillon());
  await adding;
  expect(store.getState().event.toastErrorMessage).toBe("Erreur lors de l'envoi du message. Veuillez réessayer.");
  expect(recipients()).toEqual(['7', '8']);
});

test.each([
  ['at once, where his last visit changes nothing', false, ['7', '8', '1']],
  ['only once his last visit is known, if without one he needs an address', true, ['7', '8']],
])('a ticked person is added %s', async (_, isMailUserToComplete, expected) => {
  const { store, picker, recipients } = await open();
  store.dispatch(setToggleFeatures({ isMailUserToComplete }));
  await settle();
  backEnd.answers.GetInfosStatut = () => HELD;
  // Without a last visit in the record the server has to be asked, and its answer is held. The
  // promise isn't awaited, as it might not end before the answer.
  void store.dispatch(chooseMembre({ idTechPS: '1', nom: 'Ambre' }));
  // Nothing is awaited before this check, so in the first case the person must be added within the
  // call itself.
  expect(recipients()).toEqual(expected);
  await settle();

  // The answer comes after the picker has closed: it adds nobody.
  store.dispatch(closePicker(picker));
  // A new picker is open when the answer comes, which must not make the old question valid again.
  store.dispatch(openPicker());
  if (isMailUserToComplete) backEnd.take('GetInfosStatut').answer([]);
  await settle();
  expect(recipients()).toEqual(expected);
});

// A secure mail needs a secure address: without one the person is refused and his identifier is
// stored. In the third case the draft has no patient, so he is neither added nor refused. A type
// without rules adds anybody.
test.each([
  ['create-mss', { adresseMSS: 'lea@mss.example' }, true, null],
  ['create-mss', {}, false, '1'],
  ['create-courrier-ps', { adresseMSS: 'lea@mss.example' }, false, null],
  ['', {}, true, null],
])('the rules of "%s" for %j', async (type, fields, isAdded, refused) => {
  const { store, recipients } = await open();
  store.dispatch(initWorkflowByName({ type }));
  // The second argument turns the rules on. chooseMembre passes false there, so these cases call
  // the action directly.
  await store.dispatch(ajoutDestinataireFromModuleRecherchePS({ ...lea, ...fields }, true));
  expect([recipients().includes('1'), store.getState().search.psCannotBeAddedId]).toEqual([isAdded, refused]);
});
