import { NavigationContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import { AxiosError } from 'axios';
import type { ContextType, ReactNode } from 'react';
import { Provider } from 'react-redux';

import { setInternetConnection } from '@/core/store/globalStatusSlice';
import { setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { startStore } from '@/testing/startStore';
import { SubmitFrame } from './SubmitFrame';
import { useSubmit } from './useSubmit';
import { useUnsavedWork } from './useUnsavedWork';

/** A screen with two things that submit. */
function openScreen() {
  const store = startStore();
  const place = { isInFront: true, backs: 0, isTyped: false, onLeave: (_event: object) => {} };
  const navigation = {
    isFocused: () => place.isInFront,
    addListener: (_event: string, listener: typeof place.onLeave) => {
      place.onLeave = listener;
      return () => undefined;
    },
    dispatch: () => Object.assign(place, { isInFront: false, backs: place.backs + 1 }),
  } as unknown as ContextType<typeof NavigationContext>;
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>
      <NavigationContext value={navigation}>
        <SubmitFrame>{children}</SubmitFrame>
      </NavigationContext>
    </Provider>
  );
  const { result } = renderHook(
    () => {
      useUnsavedWork(() => place.isTyped);
      return [useSubmit(), useSubmit()];
    },
    { wrapper },
  );
  const [form, row] = result.current;
  const changeAccount = () => store.dispatch(setUserConnectionInfos({ idTechPsIdentifie: 8 }));
  const setOnline = (isOnline: boolean) => store.dispatch(setInternetConnection(isOnline));
  return { form, row, place, changeAccount, setOnline, events: () => store.getState().event };
}

const refusal = { data: { Message: 'Dossier fermé' } };

test.each([
  ['its own text', () => Promise.reject({ response: refusal }), 'Raté', 'Raté'],
  ["the server's message", () => Promise.reject({ response: refusal }), undefined, 'Dossier fermé'],
  ['the message of a bare response', () => Promise.reject(refusal), undefined, 'Dossier fermé'],
  ['a sentence when nothing is resolved', () => Promise.resolve(undefined), undefined, 'Une erreur est survenue'],
])('a failure keeps the screen and shows %s', async (_, send, failure, shown) => {
  const { form, place, events } = openScreen();
  await act(() => form.submit({ name: 'note', send, failure, success: 'Fait', closes: true }));
  expect(events()).toMatchObject({ toastErrorMessage: expect.stringContaining(shown), toastMessage: null });
  expect(place.backs).toBe(0);
});

test('a screen sends one thing at a time, and nothing while it closes', async () => {
  const { form, row, place } = openScreen();
  const saving = { name: 'note', send: jest.fn(async () => 1), closes: true };
  await act(() => Promise.all([form.submit(saving), form.submit(saving), row.submit(saving)]));
  await act(() => form.submit(saving));
  expect(saving.send).toHaveBeenCalledTimes(1);
  expect(place.backs).toBe(1);
});

test('without an answer the list is loaded again, and a second creation needs a confirmation, also after a refusal', async () => {
  const { form, events } = openScreen();
  const send = jest.fn(() => Promise.reject<number>(new AxiosError('Network Error')));
  const creation = { name: 'note', send, failure: 'Raté', refreshes: 'notesRefresh', creates: true } as const;
  await act(() => form.submit(creation));
  expect(events()).toMatchObject({ toastErrorMessage: expect.stringMatching(/peut-être déjà/), notesRefresh: true });

  const confirm = async () => {
    const again = form.submit(creation);
    expect(events().actionSheetParams?.title).toMatch(/doublon/);
    await act(async () => {
      events().actionSheetParams?.callback();
      await again;
    });
  };
  send.mockRejectedValueOnce({ response: { status: 400 } });
  await confirm();
  expect(events().toastErrorMessage).toBe('Raté');
  send.mockResolvedValue(1);
  await confirm();
  await act(() => form.submit(creation));
  expect(send).toHaveBeenCalledTimes(4);
});

test('without network nothing is sent, the next press asks nothing, and an older doubt stays', async () => {
  const { form, setOnline, events } = openScreen();
  const send = jest.fn(async () => 1);
  const creation = { name: 'note', send, creates: true };
  setOnline(false);
  expect(await act(() => form.submit(creation))).toBe(false);
  expect(events().toastErrorMessage).toMatch(/rien n’a été envoyé/);
  setOnline(true);
  send.mockRejectedValueOnce(new AxiosError('Network Error'));
  await act(() => form.submit(creation));
  expect(send).toHaveBeenCalledTimes(1);
  setOnline(false);
  await act(() => form.submit(creation));
  setOnline(true);
  void form.submit(creation);
  expect(events().actionSheetParams?.title).toMatch(/doublon/);
});

test('a star whose answer comes first lets nobody leave a form that is still being sent', async () => {
  const { form, row, place } = openScreen();
  place.isTyped = true;
  let answer = (_: number) => {};
  const star = { name: 'star', send: () => new Promise<number>((resolve) => (answer = resolve)), isDiscreet: true };
  const note = { name: 'note', send: () => new Promise<number>(() => {}), closes: true };
  await act(async () => void [row.submit(star), form.submit(note)]);
  await act(async () => answer(1));
  const preventDefault = jest.fn();
  act(() => place.onLeave({ data: { action: { type: 'GO_BACK' } }, preventDefault }));
  expect(preventDefault).toHaveBeenCalled();
});

test.each([
  [false, /^L’envoi n’est pas terminé/],
  [true, /^Voulez-vous quitter cet écran/],
])('leaving during a request that saves nothing (%s) says what would be lost', async (savesNothing, question) => {
  const { form, place, events } = openScreen();
  place.isTyped = true;
  await act(async () => void form.submit({ name: 'note', send: () => new Promise<number>(() => {}), savesNothing }));
  act(() => place.onLeave({ data: { action: { type: 'GO_BACK' } }, preventDefault: () => undefined }));
  expect(events().actionSheetParams?.title).toMatch(question);
});

test.each([
  [true, 1],
  [false, 0],
])('after a refusal leaving asks only for what was typed: %s', async (isTyped, questions) => {
  const { form, place } = openScreen();
  place.isTyped = isTyped;
  await act(() => form.submit({ name: 'note', send: () => Promise.reject(refusal), closes: true }));
  const preventDefault = jest.fn();
  act(() => place.onLeave({ data: { action: { type: 'GO_BACK' } }, preventDefault }));
  expect(preventDefault).toHaveBeenCalledTimes(questions);
});

test('an answer closes no screen that has come in front meanwhile', async () => {
  const { form, place } = openScreen();
  await act(() => form.submit({ name: 'note', send: async () => (place.isInFront = false), closes: true }));
  expect(place.backs).toBe(0);
});

test.each([
  ['callback', 1],
  ['onCancel', 0],
] as const)('a deletion answered by %s is sent %i times', async (choice, times) => {
  const { row, events } = openScreen();
  const send = jest.fn(async () => 1);
  const deletion = row.submit({ name: 'delete', send, confirm: { title: 'Sûr ?' } });
  await act(async () => {
    events().actionSheetParams?.[choice]?.();
    await deletion;
  });
  expect(send).toHaveBeenCalledTimes(times);
});

test('what one account was asked to confirm is not sent for the next, and the person is told', async () => {
  const { row, changeAccount, events } = openScreen();
  const send = jest.fn(async () => 1);
  const deletion = row.submit({ name: 'delete', send, failure: 'Raté', confirm: { title: 'Sûr ?' } });
  changeAccount();
  await act(async () => {
    events().actionSheetParams?.callback();
    expect(await deletion).toBe(false);
  });
  expect(send).not.toHaveBeenCalled();
  expect(events().toastErrorMessage).toMatch(/changé de compte/);
});

test('an answer that comes after a change of account is not handed to the screens of the next one', async () => {
  const { form, changeAccount } = openScreen();
  const onDone = jest.fn();
  const send = async () => Boolean(changeAccount());
  expect(await act(() => form.submit({ name: 'note', send, onDone }))).toBe(true);
  expect(onDone).not.toHaveBeenCalled();
});
