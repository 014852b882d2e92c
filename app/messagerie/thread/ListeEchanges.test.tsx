import { act, fireEvent, screen } from '@testing-library/react-native';

import type { Echange } from '@/api/conversation.types';
import type { AppThunk } from '@/core/store/storeReference';
import { backEnd } from '@/testing/backEnd';
import { aDetail, aMessage } from '@/testing/records';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import * as markdown from '../markdown/markdown.rules';
import { enterConversation } from '../conversation/enterConversation';
import { loadCurrentConversationDetail } from '../conversation/loadConversation';
import { ListeEchanges } from './ListeEchanges';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const tisane = { idTechPs: 8, libelle: 'Dr Tisane' };
const messages = ['Bonjour', 'Le pansement tient.', 'Merci'].map((commentaire, index) =>
  aMessage(index + 1, {
    commentaire,
    auteur: index % 2 ? tisane : { idTechPs: 7 },
    dateHeure: `2024-06-20T10:0${index}:00Z`,
  }),
);

let store: ReturnType<typeof startConnected>;

const answer = (listeEchanges: Echange[]) => {
  backEnd.answers['/Chat/1'] = () => aDetail(1, { listeEchanges, listeDestinataires: [{ idTechPs: 7 }, tisane] });
};

async function run(action: AppThunk<Promise<void>>): Promise<void> {
  await act(async () => {
    void store.dispatch(action);
    await settle();
  });
}

beforeEach(async () => {
  store = startConnected();
  answer(messages);
  renderWithStore(<ListeEchanges />, store);
  await run(enterConversation({ idConversation: 1, source: 'Chat', type: 'Conversation' }));
});

test('a reload draws again only what it changed', async () => {
  const draw = jest.spyOn(markdown, 'parseMessage');
  answer([...messages.slice(0, 2), { ...messages[2], isDeleted: true, commentaire: 'Supprimé' }]);
  await run(loadCurrentConversationDetail());
  screen.getByText('Supprimé');
  screen.getByText('Le pansement tient.');
  expect(draw.mock.calls.map(([text]) => text)).toEqual(['_Supprimé_']);
});

test('a message that cannot be drawn shows its bare words, alone', async () => {
  const logged = jest.spyOn(console, 'error').mockImplementation(() => {});
  const listeDocuments = [{ idLocalDoc: 1, nomDocument: {} as string }];
  answer([...messages.slice(0, 2), { ...messages[2], commentaire: '**2*500 mg**', listeDocuments }]);
  await run(loadCurrentConversationDetail());
  screen.getByText('**2*500 mg**');
  screen.getByText('Le pansement tient.');
  logged.mockRestore();
});

test('holding a message offers what can be done with it; its deletion by somebody closes the menu', async () => {
  fireEvent(screen.getByText('Le pansement tient.'), 'longPress');
  fireEvent.press(screen.getByRole('button', { name: 'Répondre' }));
  expect(store.getState().envoiMessage.repondreAEchange).toMatchObject({ idEchange: 2 });
  expect(screen.queryByRole('button', { name: 'Répondre' })).toBeNull();

  fireEvent(screen.getByText('Bonjour'), 'longPress');
  screen.getByRole('button', { name: 'Copier' });
  answer([{ ...messages[0], isDeleted: true }, ...messages.slice(1)]);
  await run(loadCurrentConversationDetail());
  expect(screen.queryByRole('button', { name: 'Copier' })).toBeNull();

  fireEvent(screen.getByText('Bonjour'), 'longPress');
  expect(screen.queryByRole('button', { name: 'Copier' })).toBeNull();
});

test('a screen reader is told of a message that comes or leaves, and opens a message’s menu', async () => {
  const add = (id: number, idTechPs: number) => {
    messages.push(
      aMessage(id, { dateHeure: `2024-06-21T10:0${id}:00Z`, auteur: { idTechPs, libelle: `Dr ${idTechPs}` } }),
    );
    answer(messages);
    return run(loadCurrentConversationDetail());
  };
  expect(screen.queryByText(/^(Nouveau message|Message envoyé)/)).toBeNull();
  await add(4, 8);
  screen.getByText('Nouveau message de Dr 8');
  await add(5, 7);
  screen.getByText('Message envoyé');

  fireEvent(screen.getAllByText('Dr Tisane')[0], 'accessibilityAction');
  screen.getByRole('button', { name: 'Répondre' });
});
