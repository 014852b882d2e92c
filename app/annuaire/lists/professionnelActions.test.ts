/** @jest-environment node */
import { setInfoStatutConnectedUser } from '@/core/store/userConnectionInfosSlice';
import { updateConnectedUsersList } from '@/messagerie/conversation/conversationSlice';
import { backEnd, NO_NETWORK, Refusal } from '@/testing/backEnd';
import { settle, startConnected } from '@/testing/startStore';
import { pickerVisits } from '../pickerVisit';
import { setAbsence } from '../presence/presenceActions';
import { getAllListChoixDestinataires } from './listesActions';
import {
  addStatutInListDestinatairesConversation,
  creerPsALaVolee,
  updateEmailBeforeAddingPSasDestinataire,
} from './professionnelActions';
import { setListProfessionnelsActeurs } from './professionnelsSlice';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const lea = { idTechPS: '1', prenom: 'Léa', nom: 'Ambre' };

test('a completed address reaches every list and the recipients, once the server has it', async () => {
  const store = startConnected();
  const add = jest.fn();
  pickerVisits.begin({});
  backEnd.answers.GetFavorisFromAnnuaire = () => ({
    personnePhysiqueSuggestions: [lea, { idTechPS: '12', prenom: 'Zoé', nom: 'Zinc' }],
    serviceSuggestions: [],
  });
  await store.dispatch(getAllListChoixDestinataires());
  const older = { idTechPS: '', IdTechPS: '1', nom: 'Ambre' };
  store.dispatch(setListProfessionnelsActeurs({ personnePhysiqueSuggestions: [older], serviceSuggestions: [] }));
  const emails = () => {
    const { listeActeurs, listeFavoris } = store.getState().professionnels;
    const personnes = [...listeFavoris.personnePhysiqueSuggestions, ...listeActeurs.personnePhysiqueSuggestions];
    return personnes.map(({ email, Email }) => email ?? Email);
  };

  backEnd.answers.UpdatePSEmailInZervAndInAswithSynchro = () => new Refusal(500);
  await store.dispatch(updateEmailBeforeAddingPSasDestinataire(lea, 'lea@soins.example', add));
  expect(emails()).toEqual([undefined, undefined, undefined]);
  expect(add).not.toHaveBeenCalled();

  delete backEnd.answers.UpdatePSEmailInZervAndInAswithSynchro;
  await store.dispatch(updateEmailBeforeAddingPSasDestinataire(lea, 'lea@soins.example', add));
  expect(emails()).toEqual(['lea@soins.example', undefined, 'lea@soins.example']);
  expect(add).toHaveBeenCalledWith({ ...lea, email: 'lea@soins.example' });

  // The picker closes before the answer comes: she must not become a recipient of the next message.
  const saving = store.dispatch(updateEmailBeforeAddingPSasDestinataire(lea, 'lea@soins.example', add));
  pickerVisits.begin({});
  await saving;
  expect(add).toHaveBeenCalledTimes(1);
});

test('the members of a conversation get their presence', async () => {
  const store = startConnected();
  store.dispatch(updateConnectedUsersList(['8']));
  const membres = [{ idTechPs: 7 }, { idTechPs: 8 }, { idTechPs: 9 }];
  expect(await store.dispatch(addStatutInListDestinatairesConversation(membres))).toEqual([]);

  backEnd.answers.GetInfosStatut = () => [{ idTechPS: '7', isAbsent: true }];
  expect(await store.dispatch(addStatutInListDestinatairesConversation(membres))).toEqual([
    { idTechPs: 7, statut: 1 },
    { idTechPs: 8, statut: 2 },
    { idTechPs: 9, statut: 0 },
  ]);
});

test('an absence is read again even if its answer was lost, and can then be corrected', async () => {
  const store = startConnected();
  store.dispatch(setInfoStatutConnectedUser({ idTechPS: '7', isAbsent: false }));
  backEnd.answers.GetInfosStatut = () => [{ idTechPS: '7', isAbsent: true }];
  backEnd.answers.absence = () => NO_NETWORK;
  const dates = ['2024-07-01T08:00:00+02:00', '2024-07-08T08:00:00+02:00'] as const;
  await Promise.all([expect(store.dispatch(setAbsence('En congrès', ...dates))).rejects.toThrow(), settle(1000)]);
  expect(store.getState().userConnectionInfos.infoStatutConnectedUser?.isAbsent).toBe(true);
  backEnd.answers.absence = () => null;
  await store.dispatch(setAbsence('En congé', ...dates));

  expect(backEnd.names()).toEqual(['absence', 'GetInfosStatut', 'absence']);
  const [DateDebutAbsence, DateFinAbsence] = dates;
  expect(backEnd.received[2].body).toEqual({ MessageAbsence: 'En congé', DateDebutAbsence, DateFinAbsence });
});

test.each([
  [true, { idNat: 'N-1', idNatList: ['N-2'] }, 'N-1'],
  [false, { idNat: 'N-1', idNatList: ['N-2', 'N-3'] }, 'N-2'],
  [false, { idNatList: 'N-2', idNatPs: 'N-4' }, 'N-4'],
])('a professional of the national directory is registered under his identifier (%s, %j)', async (morale, ids, id) => {
  const store = startConnected();
  await store.dispatch(creerPsALaVolee({ ...lea, ...ids, adresseMSS: 'lea@mss.example' }, morale));
  expect(backEnd.received).toMatchObject([
    { name: 'CreatePsOnTheFly', body: { IdentifiantGipCps: id, EstMoral: morale, Email: 'lea@mss.example' } },
  ]);
});
