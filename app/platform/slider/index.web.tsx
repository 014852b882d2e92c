import type { SliderProps } from './types';

/** The browser's own slider: that of the phone's library can't be moved with the keyboard. */
export function Slider({ label, value, min, max, step, color, isDisabled, onChange }: SliderProps) {
  return (
    <input
      type="range"
      aria-label={label}
      value={value}
      min={min}
      max={max}
      step={step || 'any'}
      disabled={isDisabled}
      onChange={({ currentTarget }) => onChange(currentTarget.valueAsNumber)}
      onClick={({ currentTarget }) => onChange(currentTarget.valueAsNumber)}
      style={{ height: 44, margin: 0, accentColor: color }}
    />
  );
}
