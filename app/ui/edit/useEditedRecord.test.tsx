import { act, renderHook } from '@testing-library/react-native';
import { AxiosError } from 'axios';
import { Provider } from 'react-redux';

import { setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { startConnected } from '@/testing/startStore';
import { useEditedRecord } from './useEditedRecord';

interface Access {
  note: string;
  roles: string[];
  isGiven: boolean;
  isRefused: boolean;
}

const TAPPED: Access = { note: '', roles: ['Aidant'], isGiven: true, isRefused: false };
const REFUSED = { isGiven: false, isRefused: true };

/** Opens the editor of a record; `elsewhere` is what the server holds. */
async function openEditor(answering = Promise.resolve(), given = TAPPED) {
  const server = {
    elsewhere: { ...TAPPED } as Access | null,
    reads: 0,
    isDown: false,
    isClosed: false,
    losesAnswers: false,
  };
  const store = startConnected();
  const read = async () => {
    server.reads += 1;
    if (server.isDown) throw new Error('down');
    if (server.isClosed) throw { status: 403 };
    await answering;
    return server.elsewhere;
  };
  const { result } = renderHook(
    () =>
      useEditedRecord({
        name: 'access',
        given,
        read,
        toForm: (access: Access = given) => access,
        lists: { roles: (role) => role },
        together: [['isGiven', 'isRefused']],
        check: ({ note }) => (note.length > 9 ? 'Trop long' : undefined),
        refusal: {
          isIn: ({ isRefused }) => isRefused,
          accept: (form) => (form.isGiven ? form : { ...form, isRefused: true }),
          notice: 'Refusé',
        },
      }),
    { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> },
  );
  await act(async () => undefined);
  const sent: Access[] = [];
  const save = () =>
    act(() =>
      result.current
        .save(async (form) => {
          sent.push(form);
          if (!server.losesAnswers) return;
          server.elsewhere = form;
          throw new AxiosError('Network Error');
        })
        .then(
          () => 'sent',
          (error: Error) => error.message,
        ),
    );
  const type = (changes: Partial<Access>) => act(async () => result.current.change(changes));
  const changeAccount = () => store.dispatch(setUserConnectionInfos({ idTechPsIdentifie: 8 }));
  return { server, sent, save, type, changeAccount, editor: () => result.current, form: () => result.current.form };
}

test('a save reads once more, and changes only what was typed', async () => {
  const { server, sent, save, type, form } = await openEditor();
  await type({ note: 'Mardi' });
  server.elsewhere = { ...TAPPED, ...REFUSED };
  expect(await save()).toBe('sent');
  expect(sent).toEqual([{ ...TAPPED, note: 'Mardi', ...REFUSED }]);
  expect(form()).toEqual(sent[0]);
  expect(server.reads).toBe(2);
});

test('a list that comes back from its own screen removes nobody who was read meanwhile', async () => {
  const { server, save, editor, form } = await openEditor();
  const { change } = editor();
  server.elsewhere = { ...TAPPED, roles: ['Aidant', 'Infirmier'] };
  await save();
  await act(async () => change({ roles: ['Tuteur'] }));
  expect(form().roles).toEqual(['Infirmier', 'Tuteur']);
});

test('what is put back after a lost answer is saved, beside what a colleague has changed since', async () => {
  const { server, sent, save, type } = await openEditor();
  await type({ isGiven: false, roles: ['Aidant', 'Tuteur'] });
  server.losesAnswers = true;
  expect(await save()).toBe('Network Error');
  server.losesAnswers = false;
  await type({ isGiven: true, roles: ['Aidant'] });
  server.elsewhere = { ...TAPPED, ...server.elsewhere, note: 'Lu' };
  await save();
  expect(sent.at(-1)).toEqual({ ...TAPPED, note: 'Lu' });
});

test('what is put back is also saved if the unanswered save arrives only after another try', async () => {
  const { server, sent, save, type } = await openEditor();
  await type({ isGiven: false });
  server.losesAnswers = true;
  await save();
  const late = server.elsewhere;
  Object.assign(server, { losesAnswers: false, elsewhere: { ...TAPPED, roles: ['Tuteur'] } });
  await type({ isGiven: true, note: 'De la Toussaint à Noël' });
  expect(await save()).toBe('Trop long');
  server.elsewhere = { ...late!, roles: [] };
  await type({ note: '' });
  await save();
  expect(sent.at(-1)).toEqual({ ...TAPPED, roles: [] });
});

test('what is put back is also saved if the older of two unanswered saves arrives last', async () => {
  const { server, sent, save, type } = await openEditor();
  server.losesAnswers = true;
  await type({ isGiven: false });
  await save();
  const late = server.elsewhere;
  server.elsewhere = TAPPED;
  await type({ isGiven: true });
  await save();
  Object.assign(server, { losesAnswers: false, elsewhere: late });
  await save();
  expect(sent.at(-1)).toEqual(TAPPED);
});

test('a refusal stays beside a colleague’s change that gives no access either', async () => {
  const { server, sent, save, type } = await openEditor();
  await type({ isGiven: false });
  server.elsewhere = { ...TAPPED, ...REFUSED };
  expect([await save(), sent]).toEqual(['sent', [server.elsewhere]]);
});

test('a refusal that was recorded by mistake is taken back after a lost answer, without a question', async () => {
  const { server, sent, save, type } = await openEditor();
  await type(REFUSED);
  server.losesAnswers = true;
  await save();
  server.losesAnswers = false;
  await type({ isGiven: false, isRefused: false });
  expect([await save(), sent.at(-1)]).toEqual(['sent', { ...TAPPED, isGiven: false }]);
});

test('a refusal that the user has not seen is overruled only when he saves again', async () => {
  const { server, sent, save, type } = await openEditor();
  server.elsewhere = { ...TAPPED, isGiven: false };
  await save();
  await type({ isGiven: true });
  server.elsewhere = { ...TAPPED, ...REFUSED };
  expect([await save(), await save()]).toEqual(['Refusé', 'sent']);
  expect(sent.at(-1)).toMatchObject({ isGiven: true, isRefused: false });
});

test('a refusal that is read after the user has changed the access counts as not seen', async () => {
  let answer = () => undefined as void;
  const { server, sent, save, type } = await openEditor(new Promise((resolve) => (answer = resolve)), {
    ...TAPPED,
    isGiven: false,
  });
  server.elsewhere = { ...TAPPED, ...REFUSED };
  await type({ isGiven: true });
  await act(async () => answer());
  expect([await save(), await save()]).toEqual(['Refusé', 'sent']);
  expect(sent).toHaveLength(1);
});

test.each([
  ['can’t be read', /n’ont pas pu être chargées/],
  ['is gone', /supprimées/],
  ['is closed to the user', /plus accessibles/],
  ['has become wrong', 'Trop long'],
  ['belongs to a former account', /changé de compte/],
])('nothing is sent of a record that %s, and the typed text stays', async (state, message) => {
  const { server, sent, save, type, changeAccount, form } = await openEditor();
  await type({ isGiven: false });
  if (state === 'can’t be read') server.isDown = true;
  if (state === 'is closed to the user') server.isClosed = true;
  if (state === 'is gone') server.elsewhere = null;
  if (state === 'has become wrong') server.elsewhere = { ...TAPPED, note: 'De la Toussaint à Noël' };
  const outcome = save();
  if (state === 'belongs to a former account') changeAccount();
  expect(await outcome).toEqual(expect.stringMatching(message));
  expect(sent).toEqual([]);
  expect(form().isGiven).toBe(false);
});
