import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { row } from '../styles/shared';
import { Checkbox, CHECKBOX_SIZE } from './Checkbox';
import { CheckBoxState } from './CheckBoxState';
import { Choice } from './Choice';

interface CheckboxAndTextProps {
  state?: CheckBoxState;
  onPress: () => void;
  accessibilityLabel: string;
  /** The text beside the box. It may hold links: touching it doesn't check the box. */
  children?: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
}

const IS_ON = { [CheckBoxState.Checked]: true, [CheckBoxState.Unchecked]: false } as const;

export function CheckboxAndText(props: CheckboxAndTextProps) {
  const { state, onPress, accessibilityLabel, children, containerStyle, style } = props;
  const isOn = state === undefined || state === CheckBoxState.Intermediary ? 'mixed' : IS_ON[state];

  return (
    <View style={[styles.container, containerStyle]}>
      {/* The touch area reaches 12 points beyond the box on each side. */}
      <Choice role="checkbox" label={accessibilityLabel} isOn={isOn} drawnSize={CHECKBOX_SIZE - 10} onPress={onPress}>
        <Checkbox state={state} />
      </Choice>
      <View style={[styles.content, style]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { ...row, alignItems: 'center', gap: 12 },
  content: { flexGrow: 0, flexShrink: 1 },
});
