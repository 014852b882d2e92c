import { useState } from 'react';

import { DatePicker } from '@/platform/datePicker';
import type { TimePickerProps } from '@/treviaform';
import { BottomSheet } from '@/ui/pickers/BottomSheet';

/** The wheel reports each move: the time is chosen only with "OK". */
export function TimeWindow({ label, value, onPick, onClose }: TimePickerProps) {
  const [time, setTime] = useState(value);
  return (
    <BottomSheet label={label} onClose={onClose} onConfirm={() => onPick(time)}>
      <DatePicker label={label} mode="time" display="spinner" value={time} isOpen onPick={setTime} />
    </BottomSheet>
  );
}
