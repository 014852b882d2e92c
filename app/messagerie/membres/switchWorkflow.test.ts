/** @jest-environment node */
import type { PsSuggestion } from '@/annuaire/lists/listes.rules';
import { pickerVisits } from '@/annuaire/pickerVisit';
import { setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { startConnected } from '@/testing/startStore';
import { envoiMessageSlice } from '../brouillon/envoiMessageSlice';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { ajoutDestinataireFromModuleRecherchePS } from './destinatairesActions';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

test('somebody who uses another secure messaging turns the conversation into a mail, to those with an address', async () => {
  const destinataires = [{ idTechPs: 20, adresseMSS: 'a@mss.example' }, { idTechPs: 21 }];
  const store = startConnected({
    envoiMessage: { ...envoiMessageSlice.getInitialState(), workflowCurrentName: 'create-conversation', destinataires },
  });
  store.dispatch(setUserConnectionInfos({ emailMssPsIdentifie: 'brume@mss.example' }));
  pickerVisits.begin({});
  const ps = { idTechPS: '30', nom: 'ALGUE', adresseMSS: 'b@mss.example', derniereConsultationMessagerie: null };
  await store.dispatch(ajoutDestinataireFromModuleRecherchePS(ps as PsSuggestion, true));
  expect(workflowSelectors.current(store.getState())).toMatchObject({
    type: 'create-mss',
    destinataires: [{ adresseMSS: 'b@mss.example' }, { adresseMSS: 'a@mss.example' }],
  });
});

test('a team that is chosen for a support request begins that request, addressed to it', async () => {
  const store = startConnected({
    envoiMessage: { ...envoiMessageSlice.getInitialState(), workflowCurrentName: 'create-demande-appui' },
  });
  pickerVisits.begin({});
  const team = { idTechPS: '40', nom: 'Équipe mobile', derniereConsultationMessagerie: null };
  await store.dispatch(ajoutDestinataireFromModuleRecherchePS(team as PsSuggestion, true));
  expect(workflowSelectors.current(store.getState())).toMatchObject({
    type: 'create-demande-appui',
    destinataires: [{ idTechPS: '40' }],
  });
});
