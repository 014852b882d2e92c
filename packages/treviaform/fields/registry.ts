import type { ComponentType } from 'react';

import type { Var } from '../model/Var';
import { BdpmPickerLdapRN } from './BdpmPickerLdapRN';
import { CheckboxListRN, CheckboxRN } from './checkboxFields';
import { isDateControl } from '../base/date.rules';
import { DateRN } from './DateRN';
import { ButtonRN, FormulaRN, LabelRN, NonImplementeRN } from './displayFields';
import type { FieldProps } from './fieldProps';
import { ListPickerRN } from './ListPickerRN';
import { MultiselectRN } from './MultiselectRN';
import { NumberRN, SliderRN } from './numberFields';
import { StructurePickerLdapRN } from './pickers/StructurePickerLdapRN';
import { UserPickerLdapRN } from './pickers/UserPickerLdapRN';
import { RadioListRN } from './RadioListRN';
import { TextRN } from './TextRN';

const TYPES = [
  'lcLabel',
  'text',
  'multiline',
  'formula',
  'checkbox',
  'listcheckbox',
  'listradio',
  'list',
  'multiselect',
  'button',
  'userPickerLdap',
  'structurePicker',
  'trevia_BDPM_picker',
] as const;

type FieldKind = (typeof TYPES)[number] | 'number' | 'slider' | 'date' | 'other';

/** The component for each kind of field, which stands below or beside its label. */
export const FIELDS: Record<FieldKind, { Body?: ComponentType<FieldProps>; Beside?: ComponentType<FieldProps> }> = {
  lcLabel: { Body: LabelRN },
  slider: { Body: SliderRN },
  number: { Body: NumberRN },
  date: { Body: DateRN },
  text: { Body: TextRN },
  multiline: { Body: TextRN },
  formula: { Body: FormulaRN },
  checkbox: { Beside: CheckboxRN },
  listcheckbox: { Body: CheckboxListRN },
  listradio: { Body: RadioListRN },
  list: { Body: ListPickerRN },
  multiselect: { Body: MultiselectRN },
  button: { Body: ButtonRN },
  userPickerLdap: { Body: UserPickerLdapRN },
  structurePicker: { Body: StructurePickerLdapRN },
  trevia_BDPM_picker: { Body: BdpmPickerLdapRN },
  other: { Body: NonImplementeRN },
};

export function getFieldKind(field: Var): FieldKind {
  const { type, control } = field.varOptions;
  if (type !== 'text') return TYPES.find((known) => known === type) ?? 'other';
  if (control === 'integer' || control === 'decimal') return field.read('@isSlider') ? 'slider' : 'number';
  return isDateControl(control) ? 'date' : 'text';
}
