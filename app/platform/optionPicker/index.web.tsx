import type { CSSProperties } from 'react';

import type { OptionPickerProps } from './types';

export type { Option, OptionPickerHandle } from './types';

/**
 * The browser's own list lies invisibly over what its parent draws, so that touch, mouse, keyboard
 * and screen readers use it.
 */
const cover: CSSProperties = {
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  border: 0,
  appearance: 'none',
  background: 'none',
  color: 'transparent',
  cursor: 'pointer',
};

const option: CSSProperties = { color: '#000', background: '#fff' };

export function OptionPicker({ label, options, index, onChoose, isDisabled }: OptionPickerProps) {
  return (
    <select
      aria-label={label}
      value={index}
      disabled={isDisabled}
      onChange={(event) => onChoose(event.target.selectedIndex)}
      style={cover}
    >
      {options.map(({ label: text, isLocked }, position) => (
        <option key={position} value={position} disabled={isLocked} style={option}>
          {text}
        </option>
      ))}
    </select>
  );
}
