import { useState } from 'react';
import {
  type ColorValue,
  type KeyboardTypeOptions,
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { COLORS } from '@/core/config/colors';
import { fitText, readNumber } from '@/core/helpers/typed';
import { Glyph, type GlyphName } from '../icons/Glyph';
import { SpokenText } from '../spoken/SpokenText';
import { BLACK, fill, row, TEXT_GREY, TOUCH_SIZE } from '../styles/shared';
import { CutNotice } from './CutNotice';
import { type FieldKind, KEYBOARDS } from './keyboards';

interface InputFrame {
  value?: string | null;
  onChange?: (text: string) => void;
  leftIcon?: GlyphName;
  /** Absent for free text. */
  kind?: FieldKind;
  keyboardType?: KeyboardTypeOptions;
  /** The field leaves out what is longer, and says so. */
  maxLength?: number;
  multiline?: boolean;
  /** Allows several lines of text: the field grows to this many, then scrolls. */
  numberOfLines?: number;
  validity?: boolean;
  errorMessage?: string;
  disabled?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  titleColor?: ColorValue;
}

/** Without a visible title the field needs a `label` for screen readers. */
export type InputProps = InputFrame & ({ title: string; label?: undefined } | { title?: undefined; label: string });

/**
 * On phones a field of several lines grows with its text. Browsers need `fieldSizing` for that, which phones ignore.
 */
const GROWING: TextStyle & { fieldSizing: string } = { fieldSizing: 'content' };

/** The text field of the app's forms. */
export function InputComponent(props: InputProps) {
  const { value, title, label, onChange, leftIcon, kind, keyboardType, maxLength = Infinity } = props;
  const { multiline, numberOfLines, validity = true, errorMessage, disabled = false } = props;
  const hasLines = numberOfLines !== undefined;
  const [cut, setCut] = useState<string>();

  // With its own `maxLength` the text field would cut without telling.
  const change = (text: string) => {
    const typed = kind === 'number' ? readNumber(text) : text;
    const kept = fitText(value ?? '', typed, maxLength);
    setCut(kept === typed ? undefined : kept);
    onChange?.(kept);
  };

  return (
    <View style={[props.containerStyle, styles.container]}>
      {/* A title inside an empty field moves above it once somebody types: its line is kept
          free, so that nothing shifts. */}
      {title ? (
        <Text aria-hidden style={[styles.title, { color: props.titleColor }]}>
          {value ? title : ''}
        </Text>
      ) : null}
      <View style={styles.line}>
        {leftIcon && <Glyph name={leftIcon} solid size={25} color={TEXT_GREY} style={styles.icon} />}
        <TextInput
          accessibilityLabel={title ?? label}
          accessibilityHint={validity ? undefined : 'Valeur à corriger'}
          aria-invalid={!validity}
          value={value ?? ''}
          onChangeText={change}
          placeholder={title ?? ''}
          placeholderTextColor={TEXT_GREY}
          {...(kind && KEYBOARDS[kind])}
          {...(keyboardType && { keyboardType })}
          multiline={multiline || hasLines}
          numberOfLines={numberOfLines}
          scrollEnabled={hasLines}
          editable={!disabled}
          style={[
            styles.field,
            multiline && !hasLines && GROWING,
            hasLines && { maxHeight: numberOfLines * 25 + 10 },
            disabled && styles.disabled,
            !validity && styles.invalid,
            props.inputStyle,
          ]}
        />
        {!validity && (
          <Glyph name="exclamation-circle" solid size={16} color={COLORS.DANGER_COLOR} style={styles.mark} />
        )}
      </View>
      {!validity && errorMessage && typeof value === 'string' ? (
        <SpokenText style={styles.error}>{errorMessage}</SpokenText>
      ) : null}
      {cut !== undefined && cut === value && <CutNotice limit={maxLength} />}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { margin: 10 },
  title: { minHeight: 18, marginLeft: 5, fontWeight: 'bold' },
  line: { ...row, alignItems: 'center' },
  icon: { width: 25, marginRight: 10, textAlign: 'center' },
  field: {
    ...fill,
    minWidth: 0,
    minHeight: TOUCH_SIZE,
    marginVertical: 0,
    paddingVertical: 5,
    paddingHorizontal: 5,
    borderBottomWidth: 1,
    borderBottomColor: 'grey',
    fontSize: 18,
    color: BLACK,
  },
  disabled: { color: '#555' },
  invalid: { paddingRight: 25, borderBottomColor: COLORS.DANGER_COLOR },
  mark: { position: 'absolute', right: 5 },
  error: { marginLeft: 5, color: COLORS.DANGER_COLOR },
});
