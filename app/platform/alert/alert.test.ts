import { Alert, type AlertButton } from 'react-native';

import { appState } from '../appState';
import type { ShowAlert } from './types';

jest.unmock('./glance');

const { alert } = jest.requireActual<{ alert: ShowAlert }>('./index.ts');

/** What Android's single alert shows. */
let shown: { title: string; buttons?: AlertButton[]; close?: () => void } | undefined;

beforeEach(() => {
  jest.spyOn(Alert, 'alert').mockImplementation((title, _text, buttons, options) => {
    const former = shown;
    shown = { title, buttons, close: options?.onDismiss };
    former?.close?.();
  });
});

let now = 0;
jest.spyOn(Date, 'now').mockImplementation(() => now);

function press(label: string, after = 1000): void {
  now += after;
  const { buttons } = shown ?? {};
  shown = undefined;
  buttons?.find(({ text }) => text === label)?.onPress?.();
}

test('an alert that another one has closed comes back, and is answered once', () => {
  const answers: string[] = [];
  const ask = (title: string, onPress: () => void = () => answers.push(title)) =>
    alert(title, '', [{ text: 'Oui', onPress }], { onDismiss: () => answers.push(`${title} closed`) });
  ask('Premier message non envoyé');
  ask('Second message non envoyé', () => ask('Vraiment ?'));
  press('Oui');
  expect(shown?.title).toBe('Vraiment ?');
  press('Oui');
  expect(shown?.title).toBe('Premier message non envoyé');
  press('Oui');
  expect(shown).toBeUndefined();
  expect(answers).toEqual(['Vraiment ?', 'Premier message non envoyé']);
});

test('an alert that opens in the background shows once the app is in front', () => {
  const getState = jest.spyOn(appState, 'getCurrent').mockReturnValue('background');
  const listen = jest.spyOn(appState, 'addListener').mockReturnValue(() => undefined);
  alert('Message non envoyé');
  expect(shown).toBeUndefined();
  getState.mockReturnValue('active');
  listen.mock.lastCall?.[0]('active');
  expect(shown?.title).toBe('Message non envoyé');
});

test('a touch that was meant for what an alert has just covered doesn’t answer it', () => {
  const giveUp = jest.fn();
  alert('Message non envoyé', '', [{ text: 'Abandonner', onPress: giveUp }]);
  press('Abandonner', 200);
  expect(giveUp).not.toHaveBeenCalled();
  press('Abandonner');
  expect(giveUp).toHaveBeenCalledTimes(1);
});
