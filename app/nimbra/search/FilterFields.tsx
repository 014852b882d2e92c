import type { ReactNode } from 'react';
import { StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native';

import { FilterDateTimeLong } from '@/core/dates';
import { IconButton } from '@/ui/buttons/IconButton';
import { SwitchRow } from '@/ui/checkbox/SwitchRow';
import { DatePickerComponent } from '@/ui/dates/DatePickerComponent';
import { KEYBOARDS } from '@/ui/fields/keyboards';
import { withChosen } from '@/ui/pickers/entries';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { BLACK, BORDER_GREY, fill, row, TEXT_GREY, TOUCH_SIZE } from '@/ui/styles/shared';
import type { Filters } from './filters.rules';
import type { FilterOptions } from './useFilterOptions';

const PICKERS = [
  ['medicalThemeId', 'Thématiques'],
  ['centerId', 'Structures'],
  ['centreSoinsUserId', 'Personnes morales'],
  ['statusTypeId', 'Statut du dossier'],
  ['identityStatus', "Statut de l'identité"],
  ['patientHabilitationRoleId', 'Rôles'],
] as const;

const SWITCHES = [
  ['showOnlyAlerts', 'Tâches'],
  ['showOnlyFavorites', 'Favoris'],
  ['showOnlyArchivedPatients', 'Archivés'],
  ['showOnlyDeceased', 'Patiens décédés ?'],
] as const;

const SEXES = [
  ['F', 'Femme', 'venus'],
  ['M', 'Homme', 'mars'],
] as const;

/** A saved filter may ask for a structure that the user has left, and would otherwise hide patients unseen. */
const RETIRED = 'Choix qui n’est plus proposé';

interface FilterFieldsProps {
  form: Filters;
  onChange: (changes: Partial<Filters>) => void;
  options: FilterOptions;
  displayMoreOptions: boolean;
}

/** The fields of the filter dialog. Hidden fields keep their values. */
export function FilterFields({ form, onChange, options, displayMoreOptions }: FilterFieldsProps) {
  const line = (field: keyof Filters, label: string, control: ReactNode) => (
    <View key={field} style={styles.line}>
      <View style={styles.control}>{control}</View>
      <IconButton
        label={`Effacer : ${label}`}
        name="times"
        disabled={!form[field]}
        onPress={() => onChange({ [field]: field === 'birthdate' || field === 'sex' ? null : '' })}
      />
    </View>
  );
  const text = (field: 'lastName' | 'firstName' | 'professionalName', label: string) =>
    line(
      field,
      label,
      <FilterInput label={label} value={form[field]} onChangeText={(value) => onChange({ [field]: value })} />,
    );

  return (
    <>
      {text('lastName', 'Nom de famille')}
      {text('firstName', 'Prénom')}
      {line(
        'birthdate',
        'Date de naissance',
        <DatePickerComponent
          title="Date de naissance"
          value={form.birthdate}
          customStringDisplayed={form.birthdate ? FilterDateTimeLong(form.birthdate) : undefined}
          onChange={(birthdate) => onChange({ birthdate })}
        />,
      )}
      {displayMoreOptions && (
        <>
          {line('sex', 'Sexe', <SexChoice sex={form.sex} onChange={(sex) => onChange({ sex })} />)}
          {PICKERS.map(([field, label]) =>
            line(
              field,
              label,
              <PickerComponent
                label={label}
                placeholder={label}
                listItem={
                  options[field].value && withChosen(options[field].value, { Label: RETIRED, Value: form[field] })
                }
                selectedValue={form[field]}
                returnSelected={(value) => onChange({ [field]: value })}
                canSelectPlaceholder
                touchableArrow
                width="95%"
              />,
            ),
          )}
          {text('professionalName', 'Professionels')}
          {SWITCHES.map(([field, label]) => (
            <SwitchRow
              key={field}
              label={label}
              value={Boolean(form[field])}
              onChange={(value) => onChange({ [field]: value })}
            />
          ))}
        </>
      )}
    </>
  );
}

export function FilterInput({ label, ...handed }: TextInputProps & { label: string }) {
  return (
    <TextInput
      {...handed}
      accessibilityLabel={label}
      placeholder={label}
      placeholderTextColor={TEXT_GREY}
      {...KEYBOARDS.name}
      style={styles.input}
    />
  );
}

function SexChoice({ sex, onChange }: { sex: string | null; onChange: (sex: string) => void }) {
  return (
    <View style={styles.line}>
      <Text style={styles.label}>Sexe</Text>
      {SEXES.map(([code, label, glyph]) => (
        <IconButton
          key={code}
          label={label}
          name={glyph}
          accessibilityRole="radio"
          aria-checked={sex === code}
          onPress={() => onChange(code)}
          style={sex === code && styles.chosen}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { ...row, alignItems: 'center' },
  control: { ...fill, minWidth: 0 },
  label: { ...fill, marginLeft: 10, fontSize: 16, color: BLACK },
  chosen: { backgroundColor: BORDER_GREY },
  input: {
    minHeight: TOUCH_SIZE,
    marginVertical: 4,
    marginHorizontal: 10,
    paddingHorizontal: 5,
    borderBottomWidth: 1,
    borderBottomColor: 'grey',
    fontSize: 18,
    color: BLACK,
  },
});
