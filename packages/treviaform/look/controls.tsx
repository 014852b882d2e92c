import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, TextInput, type TextInputProps, View, type ViewStyle } from 'react-native';

import { useHasConnection } from '../store/engineStore';
import { useStyles } from './hooks';
import { type CheckBoxProps, type SelectProps, useKit } from './kit';
import { colors, PLACEHOLDER_COLOR, TOUCH_SIZE } from './styles';

/** The host's select, as wide as the place around it. */
export function TreviaPicker({ style, ...handed }: SelectProps & { style?: StyleProp<ViewStyle> }) {
  const { Select } = useKit();
  return (
    <View style={[own.picker, style]}>
      <Select width="94%" {...handed} />
    </View>
  );
}

export function TreviaCheckbox(props: CheckBoxProps) {
  const { CheckBox } = useKit();
  return <CheckBox {...props} color={colors.main} style={own.box} />;
}

/**
 * A check box with what it stands for. Both react to a touch, but for keyboards and screen readers
 * only the box is a control.
 */
export function ChoiceRow({ style, children, ...box }: CheckBoxProps & { children: ReactNode }) {
  const { Touchable } = useKit();
  return (
    <View style={style}>
      <TreviaCheckbox {...box} />
      <Touchable
        label={box.label}
        aria-hidden
        accessible={false}
        tabIndex={-1}
        disabled={box.disabled}
        onPress={box.onPress}
        style={own.beside}
      >
        {children}
      </Touchable>
    </View>
  );
}

interface ButtonProps {
  text: string;
  /** The name of the field, where a form may have several such buttons. */
  of?: string;
  disabled?: boolean;
  onPress?: () => void;
}

export function Button({ text, of, disabled, onPress }: ButtonProps) {
  const { Touchable } = useKit();
  const styles = useStyles();
  return (
    <Touchable
      label={of ? `${of} : ${text}` : text}
      disabled={disabled}
      onPress={onPress}
      style={[styles.treviaButtonRN, disabled && own.disabled]}
    >
      <Text style={styles.buttonText}>{text}</Text>
    </Touchable>
  );
}

export function Input({ label, ...handed }: TextInputProps & { label: string }) {
  return <TextInput accessibilityLabel={label} placeholderTextColor={PLACEHOLDER_COLOR} {...handed} />;
}

export function OfflineNote() {
  const styles = useStyles();
  if (useHasConnection()) return null;
  return (
    <Text style={[styles.emptyMessage, styles.colorWarning]}>{"Ce champ n'est pas remplissable hors-connexion"}</Text>
  );
}

const own = StyleSheet.create({
  picker: { justifyContent: 'center', minHeight: 50 },
  box: { marginRight: 10 },
  beside: { flex: 1, justifyContent: 'center', minHeight: TOUCH_SIZE },
  disabled: { opacity: 0.5 },
});
