import { onKey } from '@/platform/keys';
import { Touchable, type TouchableProps } from '../buttons/Touchable';

interface ChoiceProps extends Omit<TouchableProps, 'accessibilityRole' | 'onPress' | 'role'> {
  role: 'checkbox' | 'radio' | 'tab';
  isOn: boolean | 'mixed';
  onPress: () => void;
}

/** A control that is on or off, and tells screen readers which. */
export function Choice({ role, isOn, disabled, onPress, ...handed }: ChoiceProps) {
  const state = role === 'tab' ? { 'aria-selected': isOn === true } : { 'aria-checked': isOn };
  return (
    <Touchable
      {...handed}
      {...state}
      {...(!disabled && onKey(' ', onPress))}
      accessibilityRole={role}
      disabled={disabled}
      onPress={() => onPress()}
    />
  );
}
