import type { DatePickerComponentProps } from './dateProps';
import { EPOCH, toDate, useOwnDate } from './ownDate';
import { TypedMoment } from './TypedMoment';

/** A date, typed or chosen in the browser's calendar. */
export function DatePickerComponent(props: DatePickerComponentProps) {
  const value = toDate(props.value);
  const [date, setDate] = useOwnDate(value);

  return (
    <TypedMoment
      mode="date"
      title={props.title}
      label={props.title ?? props.label}
      value={date}
      openedOn={date ?? toDate(props.defaultValue) ?? EPOCH}
      shownText={props.customStringDisplayed}
      latest={(now) => props.maxDate ?? now}
      disabled={props.disabled}
      validity={props.validity}
      onChange={(picked) => {
        setDate(picked);
        props.onChange?.(picked);
      }}
    />
  );
}
