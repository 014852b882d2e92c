import { type CSSProperties, useEffect, useEffectEvent, useRef } from 'react';

import { toNativeText, withNativeText } from './nativeText';
import type { DatePickerProps } from './types';

export { toNativeText, withNativeText } from './nativeText';
export type { DatePickerDisplay, DatePickerMode } from './types';

/**
 * The browser's field is invisible, because its text follows the browser's language: only its calendar or clock shows.
 */
const unseen: CSSProperties = {
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  padding: 0,
  border: 0,
  opacity: 0,
  pointerEvents: 'none',
};

export function DatePicker(props: DatePickerProps) {
  const { mode, value, minDate, maxDate, isOpen } = props;
  const input = useRef<HTMLInputElement>(null);
  const close = useEffectEvent(() => props.onClose?.());

  useEffect(() => {
    if (!isOpen) return;
    input.current?.showPicker();
    // Browsers don't tell when their calendar closes without a choice: the field counts as closed at once.
    close();
  }, [isOpen]);

  return (
    <input
      ref={input}
      type={mode}
      aria-hidden
      tabIndex={-1}
      value={toNativeText(value, mode)}
      min={minDate && toNativeText(minDate, mode)}
      max={maxDate && toNativeText(maxDate, mode)}
      disabled={props.isDisabled}
      onChange={({ target }) => {
        if (target.value && target.validity.valid) props.onPick(withNativeText(value, target.value, mode));
      }}
      style={unseen}
    />
  );
}
