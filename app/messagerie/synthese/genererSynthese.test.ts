/** @jest-environment node */
import type { ConversationDetail, ConversationDocument, DonneesSollicitation } from '@/api/conversation.types';
import { setConfigurationFrontFromServeur, setInternetConnection } from '@/core/store/globalStatusSlice';
import type { AppStore } from '@/core/store/storeReference';
import { backEnd, HELD, NO_NETWORK, Refusal } from '@/testing/backEnd';
import { aDetail, aMessage } from '@/testing/records';
import { settle, startConnected } from '@/testing/startStore';
import { editerSynthese, endSynthese } from '../conversation/conversationActions';
import { setSingleSelectedEchange } from '../conversation/conversationSlice';
import { enterConversation } from '../conversation/enterConversation';
import { loadCurrentConversationDetail } from '../conversation/loadConversation';
import { confirmFinalisation } from '../demande/facturationActions';
import { setModeFinalisation } from '../sollicitation/formulaireExpertSlice';
import { genererSynthese } from './genererSynthese';

const PLAIN = 'SyntheseConversation';
const STEPS = [PLAIN, 'synthese', 'facturation', 'Cloturee', 'EnCours'];
const PARTIES = { Requerant: { IdTechPs: 8, NumeroFacturation: '' }, Expert: { IdTechPs: 7, NumeroFacturation: 'N7' } };

let store: AppStore;

const enter = (id: number) =>
  store.dispatch(enterConversation({ idConversation: id, source: 'Chat', type: 'TeleExpertise' }));

async function finalise(typeFormulaire: string, type = 'TeleExpertise') {
  store = startConnected();
  store.dispatch(
    setConfigurationFrontFromServeur({
      conversations: { form: { typeFormulaire } },
      documents: { typePieceSynthese: [40] },
    }),
  );
  for (const id of [1, 2]) {
    backEnd.answers[`/Chat/${id}`] = () => aDetail(id, { type, listeEchanges: [12, 15, 18].map((n) => aMessage(n)) });
  }
  await enter(1);
  store.dispatch(confirmFinalisation('TLE2', PARTIES));
  store.dispatch(setSingleSelectedEchange({ idEchange: 15, isSelected: false }));
}

/** Presses the button twice, and gives the steps that the server received. */
async function press() {
  backEnd.received = [];
  await Promise.all([store.dispatch(genererSynthese()), store.dispatch(genererSynthese())]);
  await settle();
  return backEnd.names().filter((name) => STEPS.includes(name));
}

test.each([
  ['Pellow', 'TeleExpertise', ['synthese', 'facturation']],
  ['Nimbra', 'TeleExpertise', [PLAIN, 'Cloturee']],
  ['Pellow', 'DemandeAppui', [PLAIN]],
])('with the form kind %s a %s is finalised by %j', async (kind, type, steps) => {
  await finalise(kind, type);
  expect(await press()).toEqual(steps);
  const [first] = backEnd.received.filter(({ name }) => name === steps[0]);
  expect(first.body).toEqual({ echangesIds: ['12', '18'], idConversation: 1, idTechPsIdentifie: 7 });
  expect(store.getState().conversation).toMatchObject({ editionSynthese: false, isSyntheseSent: false });
});

test.each([
  ['Pellow', 'synthese', ['synthese', 'EnCours'], /^Impossible de générer/, ['synthese', 'facturation']],
  ['Pellow', 'facturation', ['synthese', 'facturation'], /finalisation de la téléexpertise$/, ['facturation']],
  ['Nimbra', PLAIN, [PLAIN], /a échouée$/, [PLAIN, 'Cloturee']],
  ['Nimbra', 'Cloturee', [PLAIN, 'Cloturee'], /a échouée$/, ['Cloturee']],
])('with %s a failure of %s keeps all choices for the next press', async (kind, failing, first, message, second) => {
  await finalise(kind);
  backEnd.answers[failing] = () => new Refusal();
  expect(await press()).toEqual(first);
  const { conversation, event, formulaireExpert, globalStatus } = store.getState();
  expect(event.toastErrorMessage).toMatch(message);
  expect(globalStatus.isFetching).toBe(false);
  expect(conversation).toMatchObject({ editionSynthese: true, selectedEchanges: { 12: true, 15: false } });
  expect(formulaireExpert).toMatchObject({ modeFinalisation: true, facturationPsTeleexpertise: PARTIES });
  delete backEnd.answers[failing];
  expect(await press()).toEqual(second);
});

test.each([
  ['Pellow', 'synthese', ['synthese', 'EnCours']],
  ['Pellow', 'facturation', ['synthese', 'facturation']],
  ['Nimbra', PLAIN, [PLAIN]],
])('with %s a lost answer of %s is called one, and the next press asks first', async (kind, failing, first) => {
  await finalise(kind);
  backEnd.answers[failing] = () => NO_NETWORK;
  expect(await press()).toEqual(first);
  expect(store.getState().event.toastErrorMessage).toMatch(/peut-être déjà/);
  backEnd.received = [];
  delete backEnd.answers[failing];
  const again = store.dispatch(genererSynthese());
  await settle();
  expect(backEnd.names()).toEqual([]);
  store.getState().event.actionSheetParams?.callback();
  await again;
  expect(backEnd.names()).toContain(failing);
});

/** Makes the synthesis, but loses the answer. */
function loseSynthese() {
  const answer = backEnd.answers['/Chat/1'];
  const synthese = aMessage(20, { listeDocuments: [{ idTypePiece: 40 } as ConversationDocument] });
  backEnd.answers['/Chat/1'] = (received) => {
    const detail = answer(received) as ConversationDetail;
    return { ...detail, listeEchanges: [...detail.listeEchanges, synthese] };
  };
  return NO_NETWORK;
}

test.each([
  ['Pellow', 'synthese', ['synthese', 'EnCours', 'facturation'], true],
  ['Nimbra', PLAIN, [PLAIN, 'Cloturee'], true],
  ['Pellow', PLAIN, [PLAIN], false],
])('with %s a lost synthesis that the thread shows counts as made', async (kind, failing, steps, isFinalisation) => {
  await finalise(kind);
  if (!isFinalisation) store.dispatch(setModeFinalisation(false));
  backEnd.answers[failing] = loseSynthese;
  expect(await press()).toEqual(steps);
  expect(store.getState().conversation.editionSynthese).toBe(false);
});

test('a request is also closed after a lost synthesis if its thread was left meanwhile', async () => {
  await finalise('Nimbra');
  backEnd.answers[PLAIN] = () => HELD;
  void store.dispatch(genererSynthese());
  await settle();
  await enter(2);
  backEnd.take(PLAIN).answer(loseSynthese());
  await settle();
  expect(backEnd.names()).toContain('Cloturee');
  expect(store.getState().event.toastErrorMessage).toBeFalsy();
});

test.each(['Pellow', 'Nimbra'])(
  'with %s nothing is sent for a request that was closed on another phone',
  async (kind) => {
    await finalise(kind);
    const donneesSollicitation: DonneesSollicitation = {
      etatSollicitation: 'Cloturee',
      idTechPsReceveur: 7,
      idTechPsRequerant: 8,
    };
    backEnd.answers['/Chat/1'] = () => aDetail(1, { type: 'TeleExpertise', donneesSollicitation });
    await store.dispatch(loadCurrentConversationDetail());
    expect(await press()).toEqual([]);
    expect(store.getState().event.toastErrorMessage).toMatch(/vient d’être clôturée/);
  },
);

test('without network nothing is sent, and the next press asks nothing', async () => {
  await finalise('Pellow');
  store.dispatch(setInternetConnection(false));
  expect(await press()).toEqual([]);
  expect(store.getState().event.toastErrorMessage).toMatch(/^Vous êtes hors-connexion/);
  store.dispatch(setInternetConnection(true));
  expect(await press()).toEqual(['synthese', 'facturation']);
});

test.each<[string, () => unknown]>([
  ['cancelled', () => store.dispatch(endSynthese())],
  ['left', () => enter(2)],
])('after a finalisation that was %s the next synthesis closes nothing', async (_, giveUp) => {
  await finalise('Pellow');
  await giveUp();
  store.dispatch(editerSynthese());
  expect(await press()).toEqual([PLAIN]);
});
