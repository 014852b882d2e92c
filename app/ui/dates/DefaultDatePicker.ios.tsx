import { DatePicker } from '@/platform/datePicker';
import { BottomSheet } from '../pickers/BottomSheet';
import type { DefaultDatePickerProps } from './dateProps';
import { EPOCH } from './ownDate';

/** A wheel for choosing a date: each turn changes the value. */
export function DefaultDatePicker(props: DefaultDatePickerProps) {
  const { label, isOpen, value = EPOCH, maxDate = new Date(), display = 'spinner', onChange, toggleDisplay } = props;
  if (!isOpen) return null;
  return (
    <BottomSheet label={label} onClose={toggleDisplay} onConfirm={toggleDisplay}>
      <DatePicker {...{ label, isOpen, value, maxDate, display }} mode="date" onPick={onChange} />
    </BottomSheet>
  );
}
