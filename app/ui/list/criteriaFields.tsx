import type { ComponentType } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';

import { createSlot } from '@/core/slot';
import { SwitchRow } from '../checkbox/SwitchRow';
import { KEYBOARDS } from '../fields/keyboards';
import { RetryNotice } from '../load/RetryNotice';
import { useLoad } from '../load/useLoad';
import { PickerComponent } from '../pickers/PickerComponent';
import { BLACK, TEXT_GREY, TOUCH_SIZE } from '../styles/shared';
import type { SearchCriteria } from './criterias';

export interface CriteriaFieldProps {
  criteria: SearchCriteria;
  /** Called with each new entry, which becomes the criterion's `data`. */
  onChange: (data: unknown) => void;
  onSubmit: () => void;
}

function InputCriteria({ criteria, onChange, onSubmit }: CriteriaFieldProps) {
  const placeholder = criteria.placeholder || 'Rechercher';
  return (
    <TextInput
      accessibilityLabel={placeholder}
      placeholder={placeholder}
      placeholderTextColor={TEXT_GREY}
      value={typeof criteria.data === 'string' ? criteria.data : ''}
      onChangeText={onChange}
      onSubmitEditing={onSubmit}
      returnKeyType="search"
      {...KEYBOARDS.name}
      style={styles.input}
    />
  );
}

function PickerCriteria({ criteria, onChange }: CriteriaFieldProps) {
  const { data, placeholder, list } = criteria;
  return (
    <View style={styles.centred}>
      <PickerComponent
        label={placeholder || 'Choisir'}
        placeholder={placeholder}
        listItem={list}
        selectedValue={typeof data === 'string' || typeof data === 'number' ? data : ''}
        returnSelected={onChange}
        canSelectPlaceholder
        width="100%"
      />
    </View>
  );
}

function LoadedPickerCriteria({ criteria, ...handed }: CriteriaFieldProps) {
  const { value, status, reload } = useLoad({
    name: 'loadList',
    ask: async () => criteria.loadList?.(),
    isQuiet: true,
  });
  if (status === 'failed' && !value) {
    return (
      <RetryNotice text={`${criteria.placeholder ?? 'Choix'} : la liste n’a pas pu être chargée.`} onRetry={reload} />
    );
  }
  return <PickerCriteria {...handed} criteria={{ ...criteria, list: value }} />;
}

function SwitchCriteria({ criteria, onChange }: CriteriaFieldProps) {
  return (
    <View style={styles.centred}>
      <SwitchRow label={criteria.label ?? ''} value={Boolean(criteria.data)} onChange={onChange} />
    </View>
  );
}

const fields: Record<string, ComponentType<CriteriaFieldProps> | undefined> = {
  input: InputCriteria,
  picker: (props) => (props.criteria.loadList ? <LoadedPickerCriteria {...props} /> : <PickerCriteria {...props} />),
  switch: SwitchCriteria,
};

const otherFields = createSlot<typeof fields>('the fields of criteria');

/** Other rooms register the fields for their own types of criteria here, once, when the app starts. */
export const registerCriteriaFields = otherFields.fill;

/** The field of a criterion. One of an unknown type isn't drawn. */
export function CriteriaField(props: CriteriaFieldProps) {
  const Field = fields[props.criteria.type] ?? otherFields.read()[props.criteria.type];
  return Field ? <Field {...props} /> : null;
}

const styles = StyleSheet.create({
  input: {
    minHeight: TOUCH_SIZE,
    marginTop: 5,
    marginHorizontal: 10,
    borderBottomWidth: 1,
    borderBottomColor: 'grey',
    fontSize: 16,
    color: BLACK,
  },
  centred: { alignSelf: 'center', width: '95%' },
});
