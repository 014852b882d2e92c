import type { TimePickerProps } from '@/treviaform';
import { DateDialog } from '@/ui/dates/DateDialog';

/** On Android the system's time picker opens a window by itself. */
export function TimeWindow(props: TimePickerProps) {
  return <DateDialog {...props} mode="time" isOpen />;
}
