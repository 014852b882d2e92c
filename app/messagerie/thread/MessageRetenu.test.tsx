import { act, fireEvent, screen } from '@testing-library/react-native';

import { backEnd, Refusal } from '@/testing/backEnd';
import { aDetail, aRow } from '@/testing/records';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { closeConversation, enterConversation } from '../conversation/enterConversation';
import { getOpening } from '../conversation/opening';
import { BasConversation } from './BasConversation';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

test.each([
  [
    'a colleague has left the conversation in his name',
    () => aDetail(1, { listeDestinataires: [{ idTechPs: 9 }] }),
    /envoyé ici/,
  ],
  ['its inbox is no longer delegated to him', () => new Refusal(403), /tant que/],
  ['its conversation can not be loaded', () => new Refusal(500), /tant que/],
])('a refused message can still be read when %s', async (_, answer, notice) => {
  const store = startConnected();
  backEnd.answers['/Chat/1'] = () => aDetail(1);
  renderWithStore(<BasConversation />, store);
  const run = (work: () => unknown) => act(async () => void (await Promise.all([work(), settle()])));
  await run(() => store.dispatch(enterConversation(aRow(1))));
  fireEvent.changeText(screen.getByLabelText('Rédiger un message...'), 'TA < 10');

  backEnd.answers['/Chat/1'] = answer;
  backEnd.answers.Send = () => new Refusal(403);
  await run(() => fireEvent.press(screen.getByLabelText('Envoyer')));
  await run(() => store.dispatch(closeConversation(getOpening())));
  await run(() => store.dispatch(enterConversation(aRow(1))));
  screen.getByText('TA < 10');
  screen.getByText(notice);
  expect(screen.getByLabelText('Envoyer')).toBeDisabled();
});
