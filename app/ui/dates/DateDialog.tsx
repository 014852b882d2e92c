import { DatePicker } from '@/platform/datePicker';
import type { DatePickerProps } from '@/platform/datePicker/types';
import { useIsInFront } from '../overlays/topLayer';

/** Android's dialog for a date or a time. It closes when another screen covers its own. */
export function DateDialog({ isOpen, ...props }: DatePickerProps) {
  const isInFront = useIsInFront();
  return <DatePicker {...props} isOpen={isOpen && isInFront} />;
}
