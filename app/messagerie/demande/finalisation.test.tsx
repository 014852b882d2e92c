/*
 * Drives the finalisation screen with a store and a fake server, from entering the conversation to
 * what the screen shows or stores. One test makes two loads overlap, the other checks who is
 * billed.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { backEnd, HELD, NO_NETWORK } from '@/testing/backEnd';
import { aDetail, aMessage, aRow } from '@/testing/records';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { enterConversation } from '../conversation/enterConversation';
import { FinalisationTeleexpertiseScreen } from './FinalisationTeleexpertiseScreen';

test('a first try that fails after the second has succeeded leaves the typed billing number', async () => {
  const store = startConnected();
  const listeDestinataires = [{ idTechPs: 7, libelle: 'Dr Brume' }];
  // The first try fails on the numbers while its question about the levels stays open, so a part
  // of it can still fail after the retry.
  backEnd.answers = {
    '/Chat/1': () => aDetail(1, { listeDestinataires }),
    'numeros-facturation': () => NO_NETWORK,
    'niveaux-facturation': () => HELD,
  };
  await store.dispatch(enterConversation(aRow(1)));
  renderWithStore(<FinalisationTeleexpertiseScreen />, store);
  await act(() => settle());
  const late = backEnd.take('niveaux-facturation');

  backEnd.answers['numeros-facturation'] = () => ({});
  backEnd.answers['niveaux-facturation'] = () => ['TE1'];
  fireEvent.press(screen.getByRole('button', { name: 'Réessayer' }));
  await act(() => settle());
  const getField = () => screen.getByLabelText('Numéro de facturation du demandeur');
  fireEvent.changeText(getField(), '123');
  // The rest of the first try fails when the retry has already filled the screen and 123 is typed.
  // If that failure still counted, the field could be lost with its text.
  late.answer(NO_NETWORK);
  await act(() => settle());
  expect(getField().props.value).toBe('123');
});

test('a professional who has left his request is still billed as the one who made it', async () => {
  const store = startConnected();
  backEnd.answers = {
    '/Chat/1': () =>
      aDetail(1, {
        listeDestinataires: [{ idTechPs: 7, libelle: 'Dr Brume' }],
        listeEchanges: [aMessage(1, { auteur: { idTechPs: 8, libelle: 'Dr Givre' } })],
        donneesSollicitation: { etatSollicitation: 'EnCours', idTechPsReceveur: 7, idTechPsRequerant: 8 },
      }),
    'numeros-facturation': () => ({ 7: 'N7', 8: 'N8' }),
    'niveaux-facturation': () => ['TE1'],
  };
  await store.dispatch(enterConversation(aRow(1)));
  renderWithStore(<FinalisationTeleexpertiseScreen />, store);
  await act(() => settle());
  fireEvent.press(screen.getByText('CONFIRMER LA FINALISATION'));
  expect(store.getState().formulaireExpert.facturationPsTeleexpertise).toEqual({
    Requerant: { IdTechPs: 8, NumeroFacturation: 'N8' },
    Expert: { IdTechPs: 7, NumeroFacturation: 'N7' },
  });
});
