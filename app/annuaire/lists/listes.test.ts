/** @jest-environment node */
import { setToggleFeatures } from '@/core/store/globalStatusSlice';
import { setUserAgirAuNomDe } from '@/core/store/userConnectionInfosSlice';
import { updateConnectedUsersList } from '@/messagerie/conversation/conversationSlice';
import { backEnd, HELD, Refusal } from '@/testing/backEnd';
import { settle, startConnected } from '@/testing/startStore';
import { FILTRES_VALUES } from '../constants';
import { pickerVisits } from '../pickerVisit';
import { getAllListChoixDestinataires, getListActeurPatient, setPsFavori } from './listesActions';
import { defaultPsServices, setProfessionnelsRefresh } from './professionnelsSlice';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const ps = (idTechPS: string, prenom: string, nom: string) => ({ idTechPS, prenom, nom });
const listes = (personnes: (object | null)[], services: object[] = []) => ({
  personnePhysiqueSuggestions: personnes,
  serviceSuggestions: services,
  groupeSuggestions: [],
});
const FAILURE = 'Une erreur est survenue durant le chargement de vos favoris / récents';

test('the tabs get recents as they come and favourites by name, with the presence of each', async () => {
  const store = startConnected();
  store.dispatch(updateConnectedUsersList([2]));
  store.dispatch(setProfessionnelsRefresh(true));
  backEnd.answers = {
    GetRecentsFromAnnuaire: () => listes([ps('3', 'Zoé', 'Algue')], [{ idTechPS: '9', nom: 'Soins' }]),
    GetFavorisFromAnnuaire: () => listes([ps('1', 'Léa', 'Ambre'), ps('2', 'Élie', 'Zinc')]),
    GetInfosStatut: () => [{ idTechPS: '1', isAbsent: true, libelleAbsence: 'En congé' }],
  };
  await store.dispatch(getAllListChoixDestinataires());

  const { listeFavoris, listeRecents, professionnelsRefresh } = store.getState().professionnels;
  expect(listeFavoris.personnePhysiqueSuggestions).toMatchObject([
    { idTechPS: '2', statut: 2 },
    { idTechPS: '1', statut: 1, messageAbsence: 'En congé' },
  ]);
  expect(listeRecents).toMatchObject(listes([{ idTechPS: '3', statut: 0 }], [{ idTechPS: '9', statut: 0 }]));
  expect(professionnelsRefresh).toBe(false);
  expect(store.getState().globalStatus.isFetching).toBe(false);
});

test('lists that the server leaves out are empty, so that the only filled one is shown as a whole', async () => {
  const store = startConnected();
  backEnd.answers.GetFavorisFromAnnuaire = () => ({
    ...listes([null, ps('1', 'Léa', 'Ambre')]),
    serviceSuggestions: null,
    groupeSuggestions: null,
  });
  await store.dispatch(getAllListChoixDestinataires());
  expect(store.getState().professionnels.listeFavoris).toMatchObject(listes([{ idTechPS: '1' }]));
});

test('a message being created decides whose lists they are, and experts come without services', async () => {
  const filtreSelectedValue = FILTRES_VALUES.FILTRE_EXPERT;
  const { search } = startConnected().getState();
  const store = startConnected({
    workflow: { creating: { type: 'create-mss', auteur: '8' } },
    search: { ...search, filtreSelectedValue },
  });
  store.dispatch(setToggleFeatures({ isMSSMessages: true }));
  backEnd.answers.GetFavorisFromAnnuaire = () => listes([ps('1', 'Léa', 'Ambre')], [{ idTechPS: '9', nom: 'Soins' }]);
  await store.dispatch(getAllListChoixDestinataires());

  // For a secure mail, no presence is asked for.
  expect(backEnd.received).toEqual([
    expect.objectContaining({ body: { IdTechPsIdentifie: '8', Quantite: 15, Filter: 'Expert' } }),
    expect.objectContaining({ body: { IdTechPsIdentifie: '8', Filter: 'Expert' } }),
  ]);
  expect(store.getState().professionnels.listeFavoris).toEqual(listes([ps('1', 'Léa', 'Ambre')]));
});

test('a star given while a message is addressed belongs to its author, like the favourites beside it', async () => {
  const store = startConnected({ workflow: { creating: { type: 'create-conversation', auteur: '8' } } });
  pickerVisits.begin({ workflowType: 'create-conversation' });
  backEnd.answers.GetFavorisFromAnnuaire = () => listes([ps('1', 'Léa', 'Ambre')]);
  await store.dispatch(setPsFavori('1', true));
  await settle();
  expect(backEnd.received).toMatchObject([
    { name: 'SetPsFavori', body: { idTechPsIdentifie: '8', idTechPsDestinataire: '1', isFavori: true } },
    { name: 'GetFavorisFromAnnuaire', body: { IdTechPsIdentifie: '8' } },
    { name: 'GetInfosStatut' },
  ]);
  expect(store.getState().professionnels.listeFavoris).toMatchObject(listes([{ idTechPS: '1' }]));
});

test('what another account asked for is dropped, and a failure changes no list', async () => {
  const store = startConnected();
  backEnd.answers.GetFavorisFromAnnuaire = () => HELD;
  const asked = store.dispatch(getAllListChoixDestinataires());
  await settle();
  store.dispatch(setUserAgirAuNomDe('8'));
  backEnd.take('GetFavorisFromAnnuaire').answer(listes([ps('1', 'Léa', 'Ambre')]));
  await asked;
  expect(store.getState().professionnels.listeFavoris).toBe(defaultPsServices);
  expect(store.getState().globalStatus.isFetching).toBe(false);

  backEnd.answers.GetFavorisFromAnnuaire = () => new Refusal(500);
  await store.dispatch(getAllListChoixDestinataires());
  expect(store.getState().professionnels.listeRecents).toBe(defaultPsServices);
  expect(store.getState().event.toastErrorMessage).toBe(FAILURE);
  expect(store.getState().globalStatus.isFetching).toBe(false);
});

test('the care actors shown are those of the patient opened last', async () => {
  const store = startConnected();
  backEnd.answers = {
    GetListeActeursPatientsByIppr: ({ query }) => (query.ippr === 'A' ? HELD : [null, { idTechPs: 2 }]),
    GetPSFromAnnuaire: ({ body }) =>
      listes((body as { idsTechPs: number[] }).idsTechPs.map((id) => ps(String(id), 'Élie', 'Zinc'))),
  };
  const first = store.dispatch(getListActeurPatient('A'));
  await store.dispatch(getListActeurPatient('B'));
  backEnd.take('GetListeActeursPatientsByIppr').answer([{ idTechPs: 1 }]);
  await first;

  const { isListeActeursFetching, listeActeurs } = store.getState().professionnels;
  expect(listeActeurs.personnePhysiqueSuggestions).toMatchObject([{ idTechPS: '2' }]);
  expect(isListeActeursFetching).toBe(false);
});
