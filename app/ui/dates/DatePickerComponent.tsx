import { useState } from 'react';

import { DateDialog } from './DateDialog';
import { DateField } from './DateField';
import type { DatePickerComponentProps } from './dateProps';
import { EPOCH, toDate, useOwnDate } from './ownDate';

/** A date, chosen in the system's dialog. */
export function DatePickerComponent(props: DatePickerComponentProps) {
  const value = toDate(props.value);
  const [date, setDate] = useOwnDate(value);
  const [openedAt, setOpenedAt] = useState<Date>();
  const close = () => setOpenedAt(undefined);

  const pick = (picked: Date) => {
    close();
    if (props.disabled) return;
    setDate(picked);
    props.onChange?.(picked);
  };

  return (
    <>
      <DateField settings={props} date={date} onPress={() => setOpenedAt(new Date())} />
      <DateDialog
        label={props.title ?? props.label}
        mode="date"
        value={value ?? toDate(props.defaultValue) ?? EPOCH}
        maxDate={props.maxDate ?? openedAt}
        isOpen={openedAt !== undefined}
        onPick={pick}
        onClose={close}
        display={props.display ?? 'spinner'}
      />
    </>
  );
}
