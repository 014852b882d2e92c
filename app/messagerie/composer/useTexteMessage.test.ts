/*
 * Checks how a text being written passes from one message to the next. `write` mounts the hook on
 * a first draft; then `type` changes the parts as the text field would, `keep` hands the text
 * over, and `rerender` brings another draft. `onKeep` is a mock that records what is handed over
 * and for which message.
 */
import { act, renderHook } from '@testing-library/react-native';

import { generateDisplayedPartsFromChangedText, getDisplayedText } from './displayedParts.rules';
import { type TexteGarde, useTexteMessage } from './useTexteMessage';

const ANA = [{ idTechPs: 12, nom: 'Ana' }];
/**
 * `owner` depends on the conversation and not on the message: drafts 'a' and 'b' of conversation 1
 * share it.
 */
const draft = (idMessage: string, idConversation: number, commentaire = ''): TexteGarde => ({
  idMessage,
  owner: `Chat/7/${idConversation}`,
  commentaire,
  mentions: ANA,
});

function write(start: TexteGarde) {
  const onKeep = jest.fn();
  const hook = renderHook((garde: TexteGarde) => useTexteMessage(garde, onKeep), { initialProps: start });
  const read = () => getDisplayedText(hook.result.current.parts);
  const type = (text: string) =>
    act(() => hook.result.current.setParts(generateDisplayedPartsFromChangedText(text, hook.result.current.parts)));
  return { ...hook, onKeep, read, type, keep: () => act(() => hook.result.current.keep()) };
}

test('a composer that comes back shows what its message held, and leaves it what was added', () => {
  const { read, type, unmount, onKeep } = write(draft('a', 1, 'Merci @tagps_12'));
  expect(read()).toBe('Merci @Ana');
  type('Merci @Ana !');
  expect(onKeep).not.toHaveBeenCalled();
  unmount();
  expect(onKeep.mock.calls).toEqual([['a', { commentaire: 'Merci @tagps_12 !', mentions: ANA }]]);
});

test('once a message has left, only what was written after it stays', () => {
  const { read, type, keep, rerender } = write(draft('a', 1));
  type('Oui.');
  keep();
  // "Oui." was kept before, so when draft 'b' arrives only " Et demain ?" is left, with its blank.
  type('Oui. Et demain ?');
  rerender(draft('b', 1));
  expect(read()).toBe(' Et demain ?');
  keep();
  rerender(draft('c', 1));
  expect(read()).toBe('');
});

test('what was written in one conversation appears in no other', () => {
  const { read, type, rerender, unmount, onKeep } = write(draft('a', 1));
  type('Pour Ana seule');
  rerender(draft('b', 2, 'Autre chose'));
  expect(read()).toBe('Autre chose');
  unmount();
  // Neither the text dropped with its conversation nor the untouched second draft is handed over.
  expect(onKeep).not.toHaveBeenCalled();
});
