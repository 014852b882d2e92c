import type { DateInput } from '@/core/dates';
import type { DatePickerDisplay } from '@/platform/datePicker';

interface DateFieldSettings {
  value?: DateInput;
  /** The date on which the picker opens when there is no value. */
  defaultValue?: DateInput;
  /** A text shown in place of the date. */
  customStringDisplayed?: string;
  onChange?: (date: Date) => void;
  /** The latest date offered; the present moment when absent. */
  maxDate?: Date;
  disabled?: boolean;
  display?: DatePickerDisplay;
  validity?: boolean;
}

export type DatePickerComponentProps = DateFieldSettings &
  ({ title: string; label?: undefined } | { title?: undefined; label: string });

export interface DateTimePickerComponentProps {
  /** Says what the date is for, for screen readers. */
  label: string;
  value?: DateInput;
  onChange?: (date: Date) => void;
  minDate?: Date;
  /** The latest date offered; the present moment when absent. */
  maxDate?: Date;
  disabled?: boolean;
}

export interface DefaultDatePickerProps {
  label: string;
  isOpen: boolean;
  value?: Date;
  /** The latest date offered; the present moment when absent. */
  maxDate?: Date;
  display?: DatePickerDisplay;
  onChange: (date: Date) => void;
  /** Called to close the picker. */
  toggleDisplay: () => void;
}
