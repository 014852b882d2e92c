/** @jest-environment node */
import { setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { alert } from '@/platform/alert';
import { startConnected } from '@/testing/startStore';
import { changePsBoite } from '../boites/boitesActions';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { startFromMenu } from './menuPlus';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));
jest.mock('@/platform/alert', () => ({ alert: jest.fn() }));

const ADDRESS = 'a@mss.example';
const delegants = (emailMSS: string | null) => [
  { idTechPs: 7, libelle: 'Dr Brume', emailMSS: null },
  { idTechPs: 8, libelle: 'Dr Tisane', emailMSS, estDelegueDiscussion: true },
];

test.each([
  ['the user', null, { emailMssPsConnecte: ADDRESS }, '7'],
  ['the first delegant who has an address', null, { listeDelegants: delegants(ADDRESS) }, 8],
  [
    'the first who also shares his messages',
    null,
    {
      listeDelegants: [{ idTechPs: 9, libelle: 'Dr Givre', emailMSS: 'givre@mss.example' }, ...delegants(ADDRESS)],
    },
    8,
  ],
  ['nobody without any address', null, { listeDelegants: delegants(null) }, undefined],
  ['the account whose inbox is shown', 8, { emailMssPsConnecte: ADDRESS }, 8],
  [
    'nobody when that account has no address',
    8,
    { emailMssPsConnecte: ADDRESS, listeDelegants: delegants(null) },
    undefined,
  ],
])('a secure mail starts in the name of %s', async (_, idTechPsCible, infos, auteur) => {
  jest.mocked(alert).mockClear();
  const store = startConnected();
  store.dispatch(setUserConnectionInfos(infos));
  store.dispatch(changePsBoite(idTechPsCible));
  await store.dispatch(startFromMenu({ label: '', type: 'create-mss', isShown: true, needsAddress: true }));
  expect(workflowSelectors.current(store.getState()).auteur).toBe(auteur);
  expect(alert).toHaveBeenCalledTimes(auteur ? 0 : 1);
});
