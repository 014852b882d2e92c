/** @jest-environment node */
import { Refusal, server } from '../../auth/testing/fakeHttp';
import { setInfoStatutConnectedUser } from '../../core/store/userConnectionInfosSlice';
import { updateConnectedUsersList } from '../../messagerie/conversation/conversationSlice';
import { getPsFavorisFromAnnuaire } from './listesActions';
import {
  addStatutInListDestinatairesConversation,
  creerPsALaVolee,
  registerAddDestinataire,
  setAbsence,
  updateEmailBeforeAddingPSasDestinataire,
} from './professionnelActions';
import { setListProfessionnelsActeurs } from './professionnelsSlice';
import { startDirectory } from './testing/startDirectory';

jest.mock('../../platform/build', () => ({
  build: { edition: 'KESTRAL', environment: 'INT', hosts: {}, certificatePrefix: 'TqrW7', autoLogin: '' },
}));
jest.mock('../../platform/http', () => jest.requireActual('../../auth/testing/fakeHttp'));
jest.mock('../../platform/guid', () => jest.requireActual('../../platform/guid/index.web'));
jest.mock('../../platform/log');

const lea = { idTechPS: '1', prenom: 'Léa', nom: 'Ambre' };

test('a completed address reaches every list and the recipients, once the server has it', async () => {
  const store = startDirectory();
  const add = jest.fn(() => ({ type: 'added' }));
  registerAddDestinataire(add);
  server.answers.GetFavorisFromAnnuaire = () => ({
    personnePhysiqueSuggestions: [lea, { idTechPS: '12', prenom: 'Zoé', nom: 'Zinc' }],
    serviceSuggestions: [],
  });
  await store.dispatch(getPsFavorisFromAnnuaire());
  const older = { idTechPS: '', IdTechPS: '1', nom: 'Ambre' };
  store.dispatch(setListProfessionnelsActeurs({ personnePhysiqueSuggestions: [older], serviceSuggestions: [] }));
  const emails = () => {
    const { listeActeurs, listeFavoris } = store.getState().professionnels;
    const personnes = [...listeFavoris.personnePhysiqueSuggestions, ...listeActeurs.personnePhysiqueSuggestions];
    return personnes.map(({ email, Email }) => email ?? Email);
  };

  server.answers.UpdatePSEmailInZervAndInAswithSynchro = () => new Refusal(500);
  await store.dispatch(updateEmailBeforeAddingPSasDestinataire(lea, 'lea@soins.example'));
  expect(emails()).toEqual([undefined, undefined, undefined]);
  expect(add).not.toHaveBeenCalled();

  delete server.answers.UpdatePSEmailInZervAndInAswithSynchro;
  await store.dispatch(updateEmailBeforeAddingPSasDestinataire(lea, 'lea@soins.example'));
  expect(emails()).toEqual(['lea@soins.example', undefined, 'lea@soins.example']);
  expect(add).toHaveBeenCalledWith({ ...lea, email: 'lea@soins.example' }, false);
});

test('the members of a conversation get their presence', async () => {
  const store = startDirectory();
  store.dispatch(updateConnectedUsersList(['8']));
  const membres = [{ idTechPs: 7 }, { idTechPs: 8 }, { idTechPs: 9 }];
  expect(await store.dispatch(addStatutInListDestinatairesConversation(membres))).toEqual([]);

  server.answers.GetInfosStatut = () => [{ idTechPS: '7', isAbsent: true }];
  expect(await store.dispatch(addStatutInListDestinatairesConversation(membres))).toEqual([
    { idTechPs: 7, statut: 1 },
    { idTechPs: 8, statut: 2 },
    { idTechPs: 9, statut: 0 },
  ]);
});

test('an absence is declared once, then read again', async () => {
  const store = startDirectory();
  store.dispatch(setInfoStatutConnectedUser({ idTechPS: '12', isAbsent: false }));
  server.answers.GetInfosStatut = () => [{ idTechPS: '12', isAbsent: true }];
  const dates = ['2024-07-01T08:00:00+02:00', '2024-07-08T08:00:00+02:00'] as const;
  await store.dispatch(setAbsence('En congé', ...dates));
  expect(store.getState().userConnectionInfos.infoStatutConnectedUser?.isAbsent).toBe(true);
  await store.dispatch(setAbsence('En congé', ...dates));

  expect(server.names()).toEqual(['absence', 'GetInfosStatut']);
  const [DateDebutAbsence, DateFinAbsence] = dates;
  expect(server.received[0].body).toEqual({ MessageAbsence: 'En congé', DateDebutAbsence, DateFinAbsence });
});

test.each([
  [true, { idNat: 'N-1', idNatList: ['N-2'] }, 'N-1'],
  [false, { idNat: 'N-1', idNatList: ['N-2', 'N-3'] }, 'N-2'],
  [false, { idNatList: 'N-2', idNatPs: 'N-4' }, 'N-4'],
])('a professional of the national directory is registered under his identifier (%s, %j)', async (morale, ids, id) => {
  const store = startDirectory();
  await store.dispatch(creerPsALaVolee({ ...lea, ...ids, adresseMSS: 'lea@mss.example' }, morale));
  expect(server.received).toMatchObject([
    { name: 'CreatePsOnTheFly', body: { IdentifiantGipCps: id, EstMoral: morale, Email: 'lea@mss.example' } },
  ]);
});
