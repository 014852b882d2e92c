import { DatePicker } from '@/platform/datePicker';
import type { TimePickerProps } from '@/treviaform';

/** On Android the system's time picker opens a window by itself. */
export function TimeWindow(props: TimePickerProps) {
  return <DatePicker {...props} mode="time" isOpen />;
}
