import { DateDialog } from './DateDialog';
import type { DefaultDatePickerProps } from './dateProps';
import { EPOCH } from './ownDate';

/** Opens the system's date dialog. The row that uses it draws the date itself. */
export function DefaultDatePicker(props: DefaultDatePickerProps) {
  const { label, isOpen, value = EPOCH, maxDate = new Date(), display = 'spinner', onChange, toggleDisplay } = props;
  const pick = (date: Date) => {
    toggleDisplay();
    onChange(date);
  };
  return (
    <DateDialog {...{ label, isOpen, value, maxDate, display }} mode="date" onPick={pick} onClose={toggleDisplay} />
  );
}
