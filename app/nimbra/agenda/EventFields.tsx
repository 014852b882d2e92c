import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { isCalendarDocuments } from '@/core/config/featureSwitchboard';
import { NormalizeDate } from '@/core/dates';
import { SwitchRow } from '@/ui/checkbox/SwitchRow';
import { DateTimePickerComponent } from '@/ui/dates/DateTimePickerComponent';
import { LAST_DATE } from '@/ui/dates/ownDate';
import { InputComponent } from '@/ui/fields/InputComponent';
import { OpenerRow } from '@/ui/fields/OpenerRow';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { SmallPickerComponent } from '@/ui/pickers/SmallPickerComponent';
import { InputCityComponent } from '../identity/fields/InputCityComponent';
import { agendaStyles } from './agendaStyles';
import { EventLocationType, getLocation, moveStart } from './eventForm.rules';
import { type EventFormProps, EventParticipantsComponent } from './EventParticipantsComponent';

interface EventFieldsProps extends EventFormProps {
  canBePrivate: boolean;
  /** Shown below the dates. */
  recurrence?: ReactNode;
}

const DONE = [
  { value: false, label: 'Non réalisé' },
  { value: true, label: 'Réalisé' },
];

const doNothing = () => undefined;

/** The fields below the title, which new and stored events share. */
export function EventFields({ canBePrivate, recurrence, ...props }: EventFieldsProps) {
  const { form, change, type, disabled } = props;
  const location = getLocation(form)?.Value;
  const isRemote = location === 'DISTANCIEL';

  return (
    <>
      <Text style={agendaStyles.caption}>Emplacement *</Text>
      <PickerComponent
        label="Emplacement"
        placeholder={location ? undefined : 'Emplacement'}
        listItem={EventLocationType}
        selectedValue={location}
        returnSelected={(code) => change({ LocationType: EventLocationType.findIndex(({ Value }) => Value === code) })}
        enabled={!disabled}
        touchableArrow
      />
      {!isRemote && (
        <InputCityComponent
          placeholder="Ville"
          city={{ BirthCity: form.City, BirthCP: form.PostalCode, BirthCodeInsee: form.InseeCode }}
          setValue={({ Name, CP, CodeInsee }) => change({ City: Name, PostalCode: CP, InseeCode: CodeInsee })}
          disabled={disabled}
        />
      )}
      <InputComponent
        title={isRemote ? "Modalités d'organisation" : 'Lieu'}
        value={form.Lieu}
        onChange={(Lieu) => change({ Lieu })}
        disabled={disabled}
      />
      <Text style={agendaStyles.caption}>Début *</Text>
      <DateTimePickerComponent
        label="Début"
        value={form.DateDebut}
        maxDate={LAST_DATE}
        onChange={(date) => change(moveStart(form, type, date))}
        disabled={disabled}
      />
      <Text style={agendaStyles.caption}>Fin *</Text>
      <DateTimePickerComponent
        label="Fin"
        value={form.DateFin}
        maxDate={LAST_DATE}
        onChange={(date) => change({ DateFin: NormalizeDate(date) })}
        disabled={disabled}
      />
      {recurrence}
      <EventParticipantsComponent {...props} />
      <InputComponent
        title="Description"
        numberOfLines={3}
        value={form.Description}
        onChange={(Description) => change({ Description })}
        disabled={disabled}
      />
      {isCalendarDocuments() && (
        <View style={agendaStyles.section}>
          <Text style={agendaStyles.caption}>Documents</Text>
          <OpenerRow label="Nom" icon="trash" disabled onPress={doNothing} />
          <OpenerRow label="Ajouter un document" icon="plus" disabled onPress={doNothing} />
        </View>
      )}
      {type?.DisplayIsDone && (
        <SmallPickerComponent
          title="Statut"
          list={DONE}
          selectedValue={Boolean(form.IsDone)}
          onChangeValue={({ value }) => change({ IsDone: value })}
          disabled={disabled}
        />
      )}
      {type?.DisplayIsDone && form.IsDone && (
        <InputComponent
          title="Commentaire"
          numberOfLines={3}
          value={form.Comment}
          onChange={(Comment) => change({ Comment })}
          disabled={disabled}
        />
      )}
      {canBePrivate && (
        <SwitchRow
          label="Evénement privé"
          value={Boolean(form.IsPrivate)}
          onChange={(IsPrivate) => change({ IsPrivate })}
          disabled={disabled}
        />
      )}
    </>
  );
}
