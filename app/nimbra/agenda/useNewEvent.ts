import { useState } from 'react';

import { getServerMessage, isUnanswered } from '@/core/answers';
import { isConfirmed, showToast } from '@/core/GenericFunctions';
import { isEqualData } from '@/core/keepUnchanged';
import { getAccount } from '@/core/store/currentAccount';
import { useCommonSelector } from '@/core/store/hooks';
import { ShownError } from '@/core/store/plainAction';
import { useLoad } from '@/ui/load/useLoad';
import type { Submit } from '@/ui/submit/useSubmit';
import { useOpenPatient } from '../patient/useOpenPatient';
import { EventService } from '../services/EventService';
import type { EvenementRecurrent } from '../services/EventService.types';
import { UserService } from '../services/UserService';
import { useRights } from '../user/rights';
import type { EvenementType, Program } from './agenda.types';
import { CalendarService } from './CalendarService';
import { CHANGED_AGENDA } from './changedAgenda';
import {
  canCreate,
  type ChangeForm,
  checkAllInfos,
  createForm,
  CREATION,
  type EventForm,
  isRecipient,
  NO_TYPE,
  toCreationBody,
  toSeriesBody,
} from './eventForm.rules';

const calendar = new CalendarService();
const events = new EventService();

export const WITHOUT_SERIES = 'L’événement a bien été créé, mais sa récurrence n’a pas été enregistrée.';
const CHECK_SERIES =
  'Le serveur n’a pas répondu. Veuillez vérifier dans l’agenda si toute la série d’événements y est.';
const CHOSEN_DAY = /^\d{4}-\d{2}-\d{2}$/;
const NO_RIGHT = "Vous n'avez pas les droits pour créer cet événement, veuillez vérifier ce que vous avez choisi";
const NOT_RECIPIENT = {
  title: "Vous n'êtes pas destinataire de l'événement, souhaitez-vous poursuivre ?",
  option: 'Continuer',
};

const OTHER_TYPE = {
  title: 'Voulez-vous changer le type de l’événement ? Ce que vous avez saisi sera perdu, sauf les destinataires.',
  option: 'Changer',
};

/** The values that are reset when another type is chosen, except the recipients. */
interface Draft {
  type: EvenementType;
  form: EventForm;
  /** The form as the app filled it in. */
  prefilled: EventForm;
  programs: Program[];
  rule?: EvenementRecurrent;
}

/** Whether the person has entered anything but the type, which only shows the form. */
const isEntered = ({ form, prefilled, programs, rule }: Draft): boolean =>
  Boolean(programs.length || rule) || !isEqualData(form, prefilled);

/** Holds the values of a new event and sends it. */
export function useNewEvent() {
  const can = useRights();
  const patient = useOpenPatient();
  const account = useCommonSelector(getAccount);
  const storedDay = useCommonSelector(({ agenda }) => agenda.agendaSelectedDay);
  const [draft, setDraft] = useState<Draft>();
  // Set once the event exists: another try then sends only its series.
  const [createdId, setCreatedId] = useState<number>();

  const choices = useLoad({
    name: 'GetActiveEventsTypes',
    ask: async () => {
      const [types, me] = await Promise.all([
        calendar.GetActiveEventsTypes(),
        new UserService().GetUserById(account ?? ''),
      ]);
      return { types: types.data, me: me.data };
    },
    isEdited: true,
  });
  const listId = draft?.type.FormListId;
  const titles = useLoad({
    name: 'GetFormList',
    ask: async () => (await calendar.GetFormList(listId ?? '')).data,
    subject: listId,
    isEnabled: Boolean(listId),
    isEdited: true,
  });

  const update = (changes: Partial<Draft>) => setDraft((last) => last && { ...last, ...changes });
  const change: ChangeForm = (changes) => setDraft((last) => last && { ...last, form: { ...last.form, ...changes } });

  const selectType = async (code: unknown) => {
    const type = choices.value?.types.find(({ Code }) => Code === code);
    if (!type || type.Code === draft?.type.Code) return;
    const { Users = [] } = draft?.form ?? {};
    const isLost = draft && isEntered({ ...draft, prefilled: { ...draft.prefilled, Users } });
    if (isLost && !(await isConfirmed(OTHER_TYPE))) return;
    const me = choices.value?.me;
    const recipients = me && !isRecipient({ Users }, me.Id) ? [...Users, me] : Users;
    // Without a chosen day the store holds the moment when the agenda was left, or the app started.
    const start = CHOSEN_DAY.test(storedDay) ? storedDay : new Date();
    const prefilled = createForm(type, start, me ? [me] : [], patient ? [patient] : []);
    setDraft({ type, programs: [], prefilled, form: { ...prefilled, Users: recipients } });
  };

  const requestCreateEvent = async ({ form, programs, rule }: Draft) => {
    const id = createdId ?? (await events.CreateEvenement(toCreationBody(form, programs), account)).data?.Id;
    if (!rule) return true;
    // Without the event's identifier its series can't be sent. The event exists, so the person must
    // not be asked to try again.
    if (!id) return false;
    return events.CreateEvenementRecurrent(toSeriesBody(rule, form, id), account).then(
      () => true,
      (cause: unknown) => {
        setCreatedId(id);
        if (isUnanswered(cause)) throw cause;
        throw new ShownError([WITHOUT_SERIES, getServerMessage(cause)].filter(Boolean).join(' '), { cause });
      },
    );
  };
  const findRefusal = ({ form, type, programs, rule }: Draft) => {
    if (listId && !titles.value) return 'Les titres ne sont pas encore chargés. Veuillez réessayer dans un instant.';
    const hasTitles = Boolean(titles.value?.length);
    const message = checkAllInfos(CREATION, { form, type, programs, rule, hasTitles, now: new Date() });
    return message ?? (canCreate(form, account, can) ? undefined : NO_RIGHT);
  };
  const createEvent = (submit: Submit) => {
    if (!draft) return showToast(NO_TYPE);
    const refusal = createdId ? undefined : findRefusal(draft);
    if (refusal) return showToast(refusal);
    return submit({
      name: 'createEvent',
      confirm: createdId || isRecipient(draft.form, account) ? undefined : NOT_RECIPIENT,
      creates: true,
      unanswered: draft.rule && CHECK_SERIES,
      refreshes: patient ? [...CHANGED_AGENDA, 'newsRefresh'] : CHANGED_AGENDA,
      send: () => requestCreateEvent(draft),
      onDone: (isWhole) => showToast(isWhole ? "L'événement a bien été créé" : WITHOUT_SERIES),
      closes: true,
    });
  };

  return {
    choices,
    titles,
    draft,
    isEntered: draft !== undefined && isEntered(draft),
    isCreated: createdId !== undefined,
    selectType,
    update,
    change,
    createEvent,
  };
}
