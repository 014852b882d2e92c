import { DatePicker } from '@/platform/datePicker';
import type { TimePickerProps } from '@/treviaform';

/** Here the system's picker is a window of its own. */
export function TimeWindow(props: TimePickerProps) {
  return <DatePicker {...props} mode="time" isOpen />;
}
