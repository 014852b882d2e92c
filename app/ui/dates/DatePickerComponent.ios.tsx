import { useState } from 'react';

import { DatePicker } from '@/platform/datePicker';
import { BottomSheet } from '../pickers/BottomSheet';
import { DateField } from './DateField';
import type { DatePickerComponentProps } from './dateProps';
import { EPOCH, toDate, useOwnDate } from './ownDate';

/** A date, chosen on a wheel and confirmed with "OK". */
export function DatePickerComponent(props: DatePickerComponentProps) {
  const value = toDate(props.value);
  const [date, setDate] = useOwnDate(value);
  const [turned, setTurned] = useOwnDate(value);
  const [openedAt, setOpenedAt] = useState<Date>();

  const label = props.title ?? props.label;
  const pending = turned ?? toDate(props.defaultValue) ?? EPOCH;
  const close = () => setOpenedAt(undefined);
  const confirm = () => {
    close();
    if (props.disabled) return;
    setDate(pending);
    props.onChange?.(new Date(pending));
  };

  return (
    <>
      <DateField settings={props} date={date} onPress={() => setOpenedAt(new Date())} />
      {openedAt && (
        <BottomSheet label={label} onClose={close} onConfirm={confirm}>
          <DatePicker
            label={label}
            mode="date"
            value={pending}
            maxDate={props.maxDate ?? openedAt}
            isDisabled={props.disabled}
            isOpen
            onPick={(picked) => !props.disabled && setTurned(picked)}
            display={props.display ?? 'spinner'}
          />
        </BottomSheet>
      )}
    </>
  );
}
