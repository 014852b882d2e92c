import { Touchable, type TouchableProps } from '../buttons/Touchable';
import { onSpace } from './onSpace';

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
      {...(!disabled && onSpace(onPress))}
      accessibilityRole={role}
      disabled={disabled}
      onPress={() => onPress()}
    />
  );
}
