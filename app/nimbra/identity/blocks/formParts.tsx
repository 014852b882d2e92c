import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { keyboard } from '@/platform/keyboard';
import { Touchable } from '@/ui/buttons/Touchable';
import { SwitchRow } from '@/ui/checkbox/SwitchRow';
import { Glyph, type GlyphName } from '@/ui/icons/Glyph';
import { BLACK, DISABLED_GREY, fill, middle, PALE_GREY, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';

/** A scrolling form. It takes taps while the keyboard is open, and leaves room for a floating button. */
export function FormScroll({ children }: { children: ReactNode }) {
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      automaticallyAdjustKeyboardInsets
      style={styles.form}
      contentContainerStyle={styles.fields}
    >
      {children}
    </ScrollView>
  );
}

interface SectionTitleProps {
  icon: GlyphName;
  title: string;
  /** Shown at the end of the line. */
  children?: ReactNode;
}

export function SectionTitle({ icon, title, children }: SectionTitleProps) {
  return (
    <View style={styles.section}>
      <Glyph name={icon} solid size={20} color={COLORS.PRIMARY_COLOR} />
      <Text role="heading" style={styles.sectionTitle}>
        {title}
      </Text>
      {children}
    </View>
  );
}

export function Caption({ text, valid = true }: { text: string; valid?: boolean }) {
  return <Text style={[styles.caption, !valid && styles.invalid]}>{text}</Text>;
}

export function Note({ text }: { text: string }) {
  return <Text style={styles.note}>{text}</Text>;
}

export function Notice({ text }: { text: string }) {
  return <Text style={styles.notice}>{text}</Text>;
}

/** A switch with a label. Changing it closes the keyboard. */
export function FormSwitch({
  value,
  onChange,
  ...settings
}: Omit<Parameters<typeof SwitchRow>[0], 'value'> & { value?: boolean | '' | null }) {
  const change = (isOn: boolean) => {
    keyboard.dismiss();
    onChange(isOn);
  };
  return <SwitchRow {...settings} value={Boolean(value)} onChange={change} />;
}

interface FormButtonProps {
  label: string;
  /** What it belongs to, such as a person in a list: phones don't tell the name of a group. */
  accessibilityHint?: string;
  onPress?: () => void;
  icon?: GlyphName;
  color?: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function FormButton(props: FormButtonProps) {
  const { label, accessibilityHint, onPress, icon, color = COLORS.PRIMARY_COLOR, disabled, style } = props;
  return (
    <Touchable
      label={label}
      accessibilityHint={accessibilityHint}
      disabled={disabled}
      activeOpacity={0.6}
      onPress={() => onPress?.()}
      style={[styles.button, { backgroundColor: disabled ? DISABLED_GREY : color }, style]}
    >
      {icon && <Glyph name={icon} solid size={16} color={WHITE} />}
      <Text style={[styles.buttonText, disabled && styles.disabled]}>{label}</Text>
    </Touchable>
  );
}

/** Buttons of equal width, side by side. */
export function ButtonRow({ buttons }: { buttons: (FormButtonProps | false)[] }) {
  return (
    <View style={styles.buttons}>
      {buttons.map((button) => button && <FormButton key={button.label} {...button} style={styles.inRow} />)}
    </View>
  );
}

/** The button that ends a screen, fixed at its bottom. */
export function BottomButton({ label, onPress, disabled }: { label: string; onPress: () => void; disabled?: boolean }) {
  return (
    <Touchable
      label={label}
      disabled={disabled}
      activeOpacity={0.6}
      onPress={() => onPress()}
      style={[styles.bottom, { backgroundColor: disabled ? DISABLED_GREY : COLORS.SECONDARY_COLOR }]}
    >
      <Text style={[styles.buttonText, styles.capitals, disabled && styles.disabled]}>{label}</Text>
    </Touchable>
  );
}

/** A field with a button on its right. */
export function Beside({ button, children }: { button: ReactNode; children: ReactNode }) {
  return (
    <View style={row}>
      <View style={fill}>{children}</View>
      {button ? <View style={styles.beside}>{button}</View> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { backgroundColor: WHITE },
  fields: { paddingBottom: 90 },
  section: {
    ...row,
    alignItems: 'center',
    gap: 10,
    minHeight: 50,
    marginBottom: 2,
    paddingHorizontal: 15,
    backgroundColor: PALE_GREY,
  },
  sectionTitle: { ...fill, fontSize: 18, fontWeight: 'bold', color: BLACK },
  caption: { marginTop: 10, marginHorizontal: 10, fontWeight: 'bold', color: BLACK },
  invalid: { color: COLORS.DANGER_COLOR },
  note: { margin: 10, fontStyle: 'italic', color: TEXT_GREY },
  notice: { margin: 10, padding: 10, borderRadius: 5, color: BLACK, backgroundColor: '#fff3cd' },
  button: { ...row, ...middle, gap: 8, minHeight: TOUCH_SIZE, margin: 10, paddingHorizontal: 10, borderRadius: 5 },
  buttonText: { flexShrink: 1, fontSize: 15, fontWeight: 'bold', textAlign: 'center', color: WHITE },
  disabled: { color: TEXT_GREY },
  buttons: { ...row, gap: 10, margin: 10 },
  inRow: { ...fill, margin: 0 },
  bottom: { ...middle, minHeight: 54 },
  capitals: { fontSize: 17, textTransform: 'uppercase' },
  beside: { ...middle, height: TOUCH_SIZE, marginTop: 28, marginRight: 5 },
});
