import { useState } from 'react';
import { Text } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { FilterDateTimePatient, formatDate } from '@/core/dates';
import { showActionSheet } from '@/core/GenericFunctions';
import { useCommonSelector } from '@/core/store/hooks';
import { ShownError } from '@/core/store/plainAction';
import { readAgain } from '@/core/store/readAgain';
import { InputComponent } from '@/ui/fields/InputComponent';
import { Loaded } from '@/ui/load/Loaded';
import { useLoad } from '@/ui/load/useLoad';
import { ModalComponent } from '@/ui/overlays/ModalComponent';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { TEXT_GREY } from '@/ui/styles/shared';
import { type Submission, useSubmit } from '@/ui/submit/useSubmit';
import { EventService } from '../services/EventService';
import type { Evenement } from '../services/EventService.types';
import { agendaStyles } from './agendaStyles';
import { ButtonBar } from './ButtonBar';
import { CHANGED_AGENDA } from './changedAgenda';
import { FREE_REASON, getCancelReasons } from './loadEventDetail';

interface EventEndingsProps {
  event: Evenement;
  /** Whether the editor holds changes that haven't been saved. */
  hasChanges: boolean;
  /** Whether the event belongs to no series, so that deleting it deletes no later events. */
  isAlone: boolean;
  /** Closes the editor and the event's detail below it. */
  leave: () => void;
}

const DELETION = 'Voulez-vous supprimer définitivement cet événement ?';
const DELETION_OF_SERIES =
  'Voulez-vous supprimer définitivement cet événement et tous les événements suivants de la série ?';

const service = new EventService();

/** The editor's bottom bar: deletes, cancels or closes the event. */
export function EventEndings({ event: { Id, Disabled, DateDebut }, hasChanges, isAlone, leave }: EventEndingsProps) {
  const { submit, isSubmitting } = useSubmit();
  const isKeyboardOpen = useCommonSelector(({ globalStatus }) => globalStatus.keyboardOpening);
  /** What the open dialog holds. It is kept here, because the dialog unmounts while another screen covers this one. */
  const [reason, setReason] = useState<Reason | null>(null);
  /** The new start of an event that a colleague has moved, once the user has been told. */
  const [knownStart, setKnownStart] = useState(DateDebut);

  const checkStart = async () => {
    const newest = await readAgain(async () => (await service.GetEventById(Id)).data);
    if ([DateDebut, knownStart].some((start) => formatDate(start).isSame(newest.DateDebut))) return;
    setKnownStart(newest.DateDebut);
    const day = FilterDateTimePatient(newest.DateDebut);
    throw new ShownError(`Cet événement vient d’être déplacé au ${day}. Rien n’a été enregistré.`);
  };
  const end = (submission: Submission<object>) =>
    submit({
      ...submission,
      send: () => checkStart().then(submission.send),
      refreshes: CHANGED_AGENDA,
      onDone: () => {
        setReason(null);
        leave();
      },
    });
  /** Asks before the event ends, because the unsaved changes to it would be lost. */
  const giveUpChanges = (next: () => unknown) =>
    hasChanges
      ? showActionSheet(
          'Continuer sans enregistrer',
          'Vos modifications de cet événement ne sont pas enregistrées. Voulez-vous continuer sans les enregistrer ?',
          () => void next(),
        )
      : next();
  const deleteEvent = () =>
    end({
      name: 'deleteEvent',
      confirm: { title: isAlone ? DELETION : DELETION_OF_SERIES, option: 'Confirmer' },
      send: () => service.DeleteEvenement(Id, isAlone),
      success: "L'événement a bien été supprimé",
    });
  const disableEvent = (key: string, comment: string) =>
    end({
      name: 'disableEvent',
      send: () => service.DisableEvenement(Id, comment, key),
      success: "L'événement a bien été annulé",
    });
  const close = () =>
    end({
      name: 'closeOrOpen',
      send: () => service.CloseOrOpenEvenement(Id, true),
      success: "L'événement a bien été clôturé",
    });

  return (
    <>
      {!isKeyboardOpen && (
        <ButtonBar
          buttons={[
            { text: 'Supprimer', color: COLORS.DANGER_COLOR, onPress: deleteEvent },
            !Disabled && {
              text: 'Annuler',
              color: COLORS.WARNING_COLOR,
              onPress: () => giveUpChanges(() => setReason({ key: '', typed: '' })),
            },
            { text: 'Clôturer', color: TEXT_GREY, onPress: () => giveUpChanges(close) },
          ]}
        />
      )}
      <ModalComponent title="Annuler un événement" showModal={reason !== null} closeModal={() => setReason(null)}>
        {reason && (
          <Cancellation reason={reason} onChange={setReason} isSending={isSubmitting} onConfirm={disableEvent} />
        )}
      </ModalComponent>
    </>
  );
}

interface Reason {
  key: string;
  typed: string;
}

interface CancellationProps {
  reason: Reason;
  onChange: (reason: Reason) => void;
  isSending: boolean;
  onConfirm: (key: string, comment: string) => unknown;
}

/** The dialog for cancelling an event. It closes only after a success, so that a refusal loses no typed comment. */
function Cancellation({ reason, onChange, isSending, onConfirm }: CancellationProps) {
  const reasons = useLoad({ name: 'GetDisableEventReasons', ask: getCancelReasons, isEdited: true });
  const { key, typed } = reason;
  const comment = key === FREE_REASON ? typed : (reasons.value?.find(({ Key }) => String(Key) === key)?.Label ?? '');

  return (
    <>
      <Text style={agendaStyles.text}>
        {"Êtes-vous sûr de vouloir annuler cet évènement ? L'évènement annulé restera affiché dans l'historique."}
      </Text>
      <Loaded load={reasons} failed="Les raisons d’annulation n’ont pas pu être chargées.">
        {(list) => (
          <PickerComponent
            label="Raison de l'annulation"
            placeholder="Raison de l'annulation *"
            listItem={list.map(({ Key, Label }) => ({ Label, Value: Key }))}
            selectedValue={key}
            returnSelected={(chosen) => onChange({ key: String(chosen), typed })}
            touchableArrow
          />
        )}
      </Loaded>
      {key === FREE_REASON && (
        <InputComponent
          title="Commentaire *"
          numberOfLines={3}
          value={typed}
          onChange={(text) => onChange({ key, typed: text })}
        />
      )}
      <ButtonBar
        buttons={[
          {
            text: 'Confirmer',
            color: COLORS.PRIMARY_COLOR,
            disabled: isSending || !key || (key === FREE_REASON && !typed.trim()),
            onPress: () => onConfirm(key, comment),
          },
        ]}
      />
    </>
  );
}
