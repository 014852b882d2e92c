import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Profiler } from 'react';

import { backEnd, HELD } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { startWorkflow, updateWorkflowField } from '../workflow/workflowActions';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { addFichier, updateProgress } from '../workflow/workflowSlice';
import { CreateConversation } from './CreateConversation';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const TYPE = 'create-conversation';
const TEXTE = 'Rédiger un message...';

let store: ReturnType<typeof startConnected>;
const onRender = jest.fn();

const getWorkflow = () => workflowSelectors.current(store.getState());
const write = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const wait = (milliseconds: number) => act(() => settle(milliseconds));

beforeEach(async () => {
  store = startConnected();
  const preset = { objet: 'Plaie', message: 'Bonjour', destinataires: [{ idTechPS: 20, nom: 'ALGUE' }] };
  await store.dispatch(startWorkflow({ type: TYPE, documentTravail: { id: 40, source: 'K' }, ...preset }));
  renderWithStore(
    <NavigationContainer>
      <Profiler id="screen" onRender={onRender}>
        <CreateConversation />
      </Profiler>
    </NavigationContainer>,
    store,
  );
  await wait(500);
});

test.each([
  ['Objet', 'objet'],
  [TEXTE, 'message'],
] as const)('typing in "%s" reaches the store once for each pause', async (label, key) => {
  const written: unknown[] = [];
  const stop = store.subscribe(() => written.push(getWorkflow()[key]));
  for (const text of ['O', 'Ou', 'Oui']) {
    write(label, text);
    await wait(150);
  }
  await wait(500);
  stop();
  expect(written).toEqual(['Oui']);
});

test('the last letters leave, even when a subject by default arrives among them', async () => {
  backEnd.answers['create/conversation'] = () => HELD;
  write('Objet', 'Plaie du talon');
  await act(async () => store.dispatch(updateWorkflowField.simple(TYPE, 'objet', 'Document en pièce jointe')));
  write(TEXTE, 'Bonjour Zoé');
  fireEvent.press(screen.getByRole('button', { name: 'Envoyer' }));
  await wait(10);
  expect(backEnd.take('create/conversation').body).toMatchObject({ sujet: 'Plaie du talon', message: 'Bonjour Zoé' });
});

test('an upload holds the message back, takes what is typed, and draws nothing as it advances', async () => {
  await act(async () => store.dispatch(addFichier({ idTemp: 'a', libelle: 'talon.jpg' })));
  write(TEXTE, 'Photo jointe');
  await wait(500);
  expect(getWorkflow().message).toBe('Photo jointe');
  expect(screen.getByRole('button', { name: 'Envoyer' })).toBeDisabled();
  onRender.mockClear();
  await act(async () => store.dispatch(updateProgress({ idTemp: 'a', progress: 50 })));
  expect(onRender).not.toHaveBeenCalled();
});

test('leaving the screen gives the message up', async () => {
  screen.unmount();
  await settle();
  expect(getWorkflow()).toEqual({});
  expect(backEnd.names()).toContain('DeleteDocumentTravail');
});

test('a message of another kind, begun in its place, gets none of its text and outlasts it', async () => {
  write(TEXTE, 'Pour Zoé seule');
  write('Objet', 'Pour Zoé seule');
  await act(async () => store.dispatch(startWorkflow({ type: 'create-mss' })));
  screen.unmount();
  await settle(500);
  expect(getWorkflow()).toMatchObject({ type: 'create-mss', objet: '', message: '' });
});
