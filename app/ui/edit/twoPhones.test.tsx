import { act, renderHook } from '@testing-library/react-native';
import { AxiosError } from 'axios';
import { Provider } from 'react-redux';

import { createChance, seedsOfWalk } from '@/testing/chance';
import { startConnected } from '@/testing/startStore';
import { useSubmit } from '../submit/useSubmit';
import { useEditedRecord } from './useEditedRecord';

// A random walk: a record is edited on this phone while a colleague changes it on the server. Requests are refused,
// lost, late or answered, in any order.

const STEPS = 40;
const PEOPLE = ['Ada', 'Lou'];
const FIELDS = ['title', 'note', 'isActive', 'place', ...PEOPLE] as const;

/** The record, field by field. A place has a town and a postcode; whether somebody is in the list is a field too. */
type Fields = Record<string, string | boolean>;

const toRecord = (fields: Fields) => ({
  title: fields.title,
  note: fields.note,
  isActive: fields.isActive,
  town: fields.place,
  postcode: fields.place,
  people: PEOPLE.filter((name) => fields[name]),
});
type Stored = ReturnType<typeof toRecord>;

const toFields = ({ title, note, isActive, town, postcode, people }: Stored): Fields => ({
  title,
  note,
  isActive,
  place: town === postcode ? town : `${town} ${postcode}`,
  ...Object.fromEntries(PEOPLE.map((name) => [name, people.includes(name)])),
});

/** What the user has done since he opened the editor. */
interface Editing {
  /** The record as this phone has read it last, and when. */
  known: Fields;
  readAt: number;
  /** The fields that he has set, with their last values. */
  typed: Fields;
  /** The changes that he has sent without an answer. */
  tries: Fields[];
}

/** The other values of a field that the user has sent, and that may still arrive. */
const listFormer = (field: string, { typed, tries }: Editing) =>
  tries.flatMap((sent) => (field in sent && sent[field] !== typed[field] ? sent[field] : []));

/** Whether the field holds a change of the user: one that he has put back counts only against a former value. */
const isChanged = (field: string, editing: Editing) =>
  field in editing.typed && (editing.typed[field] !== editing.known[field] || listFormer(field, editing).length > 0);

/** The values that a field may have after an answered save; `held` is what the server had when the save began. */
function listAllowed(field: string, held: Fields, editing: Editing) {
  if (!isChanged(field, editing)) return [held[field]];
  const wish = editing.typed[field];
  const isForeign = wish === editing.known[field] && !listFormer(field, editing).includes(held[field]);
  return isForeign ? [wish, held[field]] : [wish];
}

async function walk(seed: number): Promise<void> {
  const chance = createChance(seed);
  const store = startConnected();
  const log: string[] = [];
  let words = 0;
  let held: Fields = { title: 'Tournée', note: '', isActive: true, place: 'Val', Ada: true, Lou: false };
  let editing: Editing = { known: held, readAt: 0, typed: {}, tries: [] };
  let turn = 0;
  /** A save that is still on its way although the phone has given up waiting. */
  let late: Fields | undefined;
  /** The readings that are still on their way. */
  let readings: (() => void)[] = [];
  let isSaving = false;

  const read = async () => {
    const [own, answer, time] = [editing, held, turn];
    if (!isSaving && chance.next() < 0.5) await new Promise<void>((resolve) => readings.push(resolve));
    if (chance.next() < 0.2) throw new AxiosError('Network Error');
    if (time >= own.readAt) {
      const typed = Object.fromEntries(Object.entries(own.typed).filter(([field]) => isChanged(field, own)));
      Object.assign(own, { known: answer, readAt: time, typed });
    }
    return toRecord(answer);
  };
  const send = async (form: Stored) => {
    const sent = toFields(form);
    const fate = chance.among(['answered', 'answered', 'refused', 'lost', 'unanswered', 'late'] as const);
    log.push(`${fate}: ${JSON.stringify(sent)}`);
    if (fate === 'refused') throw { status: 400 };
    if (fate === 'answered' || fate === 'unanswered') {
      [held, late] = [sent, undefined];
      if (fate === 'answered') return true;
    }
    if (fate === 'late') late = sent;
    editing.tries.push(Object.fromEntries(Object.entries(sent).filter(([field]) => field in editing.typed)));
    throw new AxiosError('Network Error');
  };

  const open = async () => {
    const { known } = editing;
    editing = { known: chance.among([held, known]), readAt: 0, typed: {}, tries: [] };
    const given = toRecord(editing.known);
    log.push(`open: ${JSON.stringify(editing.known)}`);
    const opened = renderHook(
      () => ({
        ...useEditedRecord({
          name: 'record',
          given,
          read,
          toForm: (stored: Stored = given) => stored,
          lists: { people: (name) => name },
          together: [['town', 'postcode']],
        }),
        ...useSubmit(),
      }),
      { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> },
    );
    await act(async () => undefined);
    return opened;
  };
  let editor = await open();
  const reopen = async () => {
    editor.unmount();
    editor = await open();
  };
  const arrive = () => {
    [held, late] = [late ?? held, undefined];
    readings.forEach((answer) => answer());
    readings = [];
  };
  const type = async (field: string, value: string | boolean) => {
    const { change, form } = editor.result.current;
    if (toFields(form)[field] === value) return;
    log.push(`type ${field}: ${value}`);
    // The people are chosen on a screen of their own, while the editor may be read again.
    if (PEOPLE.includes(field) && chance.next() < 0.3) await act(async () => arrive());
    const next = toRecord({ ...toFields(form), [field]: value });
    const { title, note, isActive, people, ...place } = next;
    const changes = { title: { title }, note: { note }, isActive: { isActive }, place }[field] ?? { people };
    await act(async () => change(changes));
    editing.typed[field] = value;
  };
  const save = async () => {
    const { result } = editor;
    const [before, atStart] = [held, { ...editing }];
    let isSaved = false;
    isSaving = true;
    await act(async () => {
      isSaved = await result.current.submit({ name: 'save', send: () => result.current.save(send) });
    });
    isSaving = false;
    if (!isSaved) return;
    const shown = toFields(result.current.form);
    for (const field of FIELDS) {
      const allowed = listAllowed(field, before, atStart);
      if (held[field] === shown[field] && allowed.includes(held[field])) continue;
      const values = `the server has ${held[field]}, the screen ${shown[field]}, right is ${allowed.join(' or ')}`;
      throw new Error(`${field}: ${values}\n${log.join('\n')}`);
    }
    await reopen();
  };

  const steps = {
    type: () => {
      const field = chance.among(FIELDS);
      const isSwitch = typeof held[field] === 'boolean';
      return type(field, isSwitch ? chance.next() < 0.5 : `mine ${++words}`);
    },
    putBack: async () => {
      const fields = Object.keys(editing.typed);
      if (fields.length === 0) return;
      const field = chance.among(fields);
      await type(field, editing.known[field]);
    },
    colleague: () => {
      // A save takes the whole record along: nothing keeps a late one from undoing what was changed since it left.
      if (late) return;
      const field = chance.among(FIELDS);
      held = { ...held, [field]: typeof held[field] === 'boolean' ? !held[field] : `theirs ${++words}` };
      log.push(`colleague ${field}: ${held[field]}`);
    },
    arrive: () => act(async () => arrive()),
    save,
    reopen,
  };
  const choices = 'type type type putBack colleague colleague arrive save save save reopen'.split(' ');
  for (turn = 1; turn <= STEPS; turn += 1) await steps[chance.among(choices) as keyof typeof steps]();
}

test.each(seedsOfWalk(300))('walk %d: what was changed last stands, field by field', walk);
