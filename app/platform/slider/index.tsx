import NativeSlider from '@react-native-community/slider';

import type { SliderProps } from './types';

export function Slider({ label, value, min, max, step, color, isDisabled, onChange }: SliderProps) {
  return (
    <NativeSlider
      accessibilityLabel={label}
      value={value}
      minimumValue={min}
      maximumValue={max}
      step={step}
      tapToSeek={false}
      disabled={isDisabled}
      minimumTrackTintColor={color}
      thumbTintColor={color}
      onValueChange={onChange}
      onSlidingComplete={onChange}
      style={{ height: 44 }}
    />
  );
}
