import { useState } from 'react';

import { isUnanswered } from '@/core/answers';
import { isEqualData } from '@/core/keepUnchanged';
import { type MergeRules, mergeChanges } from '@/core/mergeChanges';
import { ShownError } from '@/core/store/plainAction';
import { readAgain } from '@/core/store/readAgain';
import { useLoad } from '../load/useLoad';
import { useUnsavedWork } from '../submit/useUnsavedWork';

interface EditedRecordSettings<Stored, Form> {
  /** Names the reading in the log. */
  name: string;
  /** The record as the user tapped it, shown until it has been read; undefined for a new one. */
  given: Stored | undefined;
  /** Reads the record; null or undefined when it no longer exists. */
  read: () => Promise<Stored | null | undefined>;
  toForm: (stored: Stored | undefined) => Form;
  /**
   * Says what is wrong with a form that is about to be sent, given the newest record and the values that the screen
   * showed when its user saved. Rules about other entries look at what `read` has just given.
   */
  check?: (form: Form, newest: Stored, shown: Form) => string | undefined;
  /**
   * A decision of the patient that nobody overrules without having seen it: if the form has never shown it, the first
   * save sends nothing and shows `notice`. A form that the decision doesn't contradict takes it over with `accept`.
   */
  refusal?: { isIn: (form: Form) => boolean; accept?: (form: Form) => Form; notice: string };
}

interface Held<Stored, Form> {
  /** The newest record. */
  stored: Stored | undefined;
  /** Its values, from which the user's changes are told. */
  seen: Form;
  /** Its values with the user's changes. */
  form: Form;
  /** Whether the user has seen the refusal that the record holds. */
  knowsRefusal: boolean;
  /** The values of the saves that got no answer: the record may hold any, so that a value that was put back is a change. */
  sent: Form[];
  /** What the app has filled in itself. It is saved with the form, but nobody misses it. */
  prefilled?: Partial<Form>;
}

/**
 * Edits a record that the platform takes as a whole. The record is read when its editor opens and again when it is
 * saved. Only what the user changed is changed in it, so what colleagues have changed stays. "Retour" asks before it
 * throws changes away.
 */
export function useEditedRecord<Stored extends object, Form extends object>(
  settings: EditedRecordSettings<Stored, Form> & MergeRules<NoInfer<Form>>,
) {
  const { name, given, read, toForm, check, refusal } = settings;
  const isRefused = (form: Form) => Boolean(refusal?.isIn(form));
  const [held, setHeld] = useState<Held<Stored, Form>>(() => {
    const form = toForm(given);
    return { stored: given, seen: form, form, sent: [], knowsRefusal: isRefused(form) };
  });
  const [shown, setShown] = useState<Stored | undefined>(given);
  // Once a save has read the record, the answer to the opening's reading would be an old one.
  const [isReadAgain, setIsReadAgain] = useState(false);
  const opening = useLoad({
    name,
    ask: async () => (await read()) ?? null,
    isEnabled: given !== undefined,
    isEdited: true,
    isQuiet: true,
  });

  const update = (last: Held<Stored, Form>, stored: Stored): Held<Stored, Form> => {
    const seen = toForm(stored);
    const changed = mergeChanges(last.seen, last.form, seen, settings);
    const merged = last.sent.reduce((fresh, one) => mergeChanges(one, last.form, fresh, settings), changed);
    const isNewRefusal = isRefused(seen) && !last.knowsRefusal;
    const form = (isNewRefusal && refusal?.accept?.(merged)) || merged;
    // An unanswered save may still arrive after this reading.
    const sent = last.sent.map((one) => mergeChanges(last.seen, one, seen, settings));
    const knowsRefusal = isRefused(seen) && (last.knowsRefusal || isRefused(form));
    return { ...last, stored, seen, form, sent, knowsRefusal };
  };
  const newest = opening.value ?? given;
  if (newest && newest !== shown && !isReadAgain) {
    setShown(newest);
    setHeld(update(held, newest));
  }

  const change = (changes: Partial<Form>) =>
    setHeld((last) => {
      // A screen that edits a list returns a changed copy. If the record has been read again since that copy was made,
      // only the differences are taken over.
      const isLate = last.seen !== held.seen;
      const form = isLate
        ? mergeChanges(held.form, { ...held.form, ...changes }, last.form, settings)
        : { ...last.form, ...changes };
      return { ...last, form };
    });

  /** Fills in values that the user may leave as they are. */
  const prefill = (values: Partial<Form>) =>
    setHeld((last) => ({ ...last, form: { ...last.form, ...values }, prefilled: values }));

  /** Shows values that another request has just stored: they are no changes of the form. */
  const showStored = (values: Partial<Form>) =>
    setHeld((last) => ({ ...last, seen: { ...last.seen, ...values }, form: { ...last.form, ...values } }));

  /** Sends the form with `send`, which also gets the newest record; undefined for a new one. */
  const save = async <Result>(send: (form: Form, stored: Stored | undefined) => Promise<Result>): Promise<Result> => {
    if (!held.stored) return send(held.form, undefined);
    const newest = await readAgain(read);
    setIsReadAgain(true);
    const { form, seen, knowsRefusal } = update(held, newest);
    // From now on the user knows of a refusal: the form shows it, or else the notice does.
    setHeld((last) => ({ ...update(last, newest), knowsRefusal: isRefused(seen) }));
    const isOverruled = isRefused(seen) && !knowsRefusal;
    const mistake = isOverruled ? refusal?.notice : check?.(form, newest, held.form);
    if (mistake) throw new ShownError(mistake);
    return send(form, newest).catch((error: unknown) => {
      // A refusal that the user has sent himself is known to him.
      const isKnown = isRefused(seen) || isRefused(form);
      if (isUnanswered(error)) setHeld((last) => ({ ...last, sent: [...last.sent, form], knowsRefusal: isKnown }));
      throw error;
    });
  };

  const untouched = { ...held.seen, ...held.prefilled };
  const isChanged = !isEqualData(held.form, untouched) || held.sent.some((one) => !isEqualData(held.form, one));
  useUnsavedWork(() => isChanged);

  return {
    form: held.form,
    stored: held.stored,
    /** Whether the record that the editor reads when it opens hasn't come yet. */
    isReading: given !== undefined && !isReadAgain && opening.status === 'loading',
    /** Whether the form holds changes that haven't been saved. */
    isChanged,
    change,
    prefill,
    showStored,
    save,
  };
}
