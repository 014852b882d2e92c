import { Touchable, type TouchableProps } from './Touchable';
import { useOnceSeen } from './useOnceSeen';

/**
 * An entry of a list that comes by itself below a field. It takes no touch that was meant for what the list has just
 * moved. Its key tells what it chooses, so that another choice in its place counts as new.
 */
export function Suggestion({ onPress, ...handed }: TouchableProps) {
  const onceSeen = useOnceSeen();
  return <Touchable {...handed} onPress={(event) => onceSeen(() => onPress?.(event))} />;
}
