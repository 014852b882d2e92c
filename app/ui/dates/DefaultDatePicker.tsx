import { DatePicker } from '@/platform/datePicker';
import type { DefaultDatePickerProps } from './dateProps';
import { EPOCH } from './ownDate';

/** The system's dialog, for a row that draws its date itself. */
export function DefaultDatePicker(props: DefaultDatePickerProps) {
  const { label, isOpen, value = EPOCH, maxDate = new Date(), display = 'spinner', onChange, toggleDisplay } = props;
  const pick = (date: Date) => {
    toggleDisplay();
    onChange(date);
  };
  return (
    <DatePicker {...{ label, isOpen, value, maxDate, display }} mode="date" onPick={pick} onClose={toggleDisplay} />
  );
}
