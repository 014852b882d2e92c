import { act, fireEvent, screen } from '@testing-library/react-native';
import { Profiler } from 'react';

import type { Echange } from '@/api/conversation.types';
import { setConfigurationFrontFromServeur } from '@/core/store/globalStatusSlice';
import { backEnd } from '@/testing/backEnd';
import { aDetail, aMessage, aRow } from '@/testing/records';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { editerSynthese } from '../conversation/conversationActions';
import { enterConversation } from '../conversation/enterConversation';
import { threadEvents } from '../conversation/threadEvents';
import { ListeConversations } from '../inbox/ListeConversations';
import { BasConversation } from './BasConversation';
import * as rules from './bubbles/echange.rules';
import * as ticks from './bubbles/useTick';
import { ListeEchanges } from './ListeEchanges';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const tisane = { idTechPs: 8, libelle: 'Dr Tisane' };
const write = (id: number, commentaire: string) =>
  aMessage(id, { commentaire, auteur: tisane, dateHeure: `2024-06-20T10:0${id}:00Z` });
const messages = [write(1, 'Bonjour'), write(2, 'Le pansement tient.'), write(3, 'Merci')];

/** The lists of which at least one part was rendered. */
let drawnLists: string[] = [];
const onRender = (name: string) => void drawnLists.push(name);

const answer = (listeEchanges: Echange[]) => {
  const detail = aDetail(1, { listeEchanges, listeDestinataires: [{ idTechPs: 7 }, tisane] });
  backEnd.answers['/Chat/1'] = () => structuredClone(detail);
};

const run = (action: () => unknown) =>
  act(async () => {
    action();
    await settle();
  });

let store: ReturnType<typeof startConnected>;

beforeEach(async () => {
  store = startConnected();
  store.dispatch(setConfigurationFrontFromServeur({ common: { conversationTypes: ['Conversation'] } }));
  backEnd.answers['/api/v2/conversations'] = () => ({ data: [aRow(1), aRow(2, { titre: 'Radio' })] });
  answer(messages);
  renderWithStore(
    <>
      <Profiler id="inbox" onRender={onRender}>
        <ListeConversations triDateDerniereActivite />
      </Profiler>
      <Profiler id="thread" onRender={onRender}>
        <ListeEchanges />
      </Profiler>
      <BasConversation />
    </>,
    store,
  );
  await run(() => store.dispatch(enterConversation({ idConversation: 1, source: 'Chat', type: 'Conversation' })));
  await act(() => settle(500));
  screen.getByText('Radio');
  screen.getByText('Merci');
  drawnLists = [];
});

test('a typed letter draws no message and no row again', async () => {
  const getField = () => screen.getByLabelText('Rédiger un message...');
  for (const text of ['O', 'Ou', 'Oui']) await run(() => fireEvent.changeText(getField(), text));
  expect(screen.getByRole('button', { name: 'Envoyer' })).toBeEnabled();
  expect(drawnLists).toEqual([]);
});

test.each<['conversation-updated' | 'conversation-read', Echange[], number[]]>([
  ['conversation-updated', [...messages, write(4, 'À demain')], [4]],
  ['conversation-read', [messages[0], { ...messages[1], destinataireLu: [tisane] }, messages[2]], [2]],
  ['conversation-read', messages, []],
])('the live event "%s" draws only the message that it changed', async (event, listeEchanges, ids) => {
  const drawn = jest.spyOn(rules, 'isOwn');
  answer(listeEchanges);
  await run(() => threadEvents[event](1));
  expect(drawn.mock.calls.map(([{ idEchange }]) => idEchange)).toEqual(ids);
  drawn.mockRestore();
});

test('a tick among 2,000 messages draws its row and the bar again, and a reload leaves the ticks alone', async () => {
  const many = Array.from({ length: 2000 }, (_, index) => aMessage(index + 1, { commentaire: `n° ${index + 1}` }));
  answer(many);
  await run(() => threadEvents['conversation-read'](1));
  await run(() => store.dispatch(editerSynthese()));
  await act(() => settle(500));
  screen.getByText('2000 / 2000');

  drawnLists = [];
  // Each render of a row calls this hook once.
  const drawn = jest.spyOn(ticks, 'useTick');
  await run(() => fireEvent.press(screen.getAllByRole('checkbox', { name: /^Inclure le message/ })[0]));
  screen.getByText('1999 / 2000');
  expect(drawn).toHaveBeenCalledTimes(1);
  expect(drawnLists).not.toContain('inbox');
  drawn.mockRestore();

  answer([...many, aMessage(2001)]);
  await run(() => threadEvents['conversation-updated'](1));
  screen.getByText('1999 / 2000');
});
