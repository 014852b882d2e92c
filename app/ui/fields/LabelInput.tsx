import type { RefCallback } from 'react';
import { type ColorValue, StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { useCommonSelector } from '@/core/store/hooks';
import type { PictureName } from '@/images/pictures';
import { Picture } from '../icons/Picture';
import { BLACK, fill, row, TEXT_GREY, TOUCH_SIZE } from '../styles/shared';
import { fieldBox } from './fieldBox';
import { KEYBOARDS } from './keyboards';

interface LabelInputProps extends Omit<TextInputProps, 'onBlur' | 'onFocus'> {
  value: string;
  label: string;
  iconSource?: PictureName;
  tintColor?: ColorValue;
  /** Receives the text field, so that the caller can move the focus to it. */
  inputRef?: RefCallback<TextInput>;
  onFocus?: () => void;
  onBlur?: () => void;
}

/** A text field of the login forms, which is locked while the app is busy. */
export function LabelInput(props: LabelInputProps) {
  const { value, label, iconSource, tintColor, inputRef, onFocus, onBlur, ...handed } = props;
  const isFetching = useCommonSelector((state) => state.globalStatus.isFetching);

  return (
    <View>
      <Text style={styles.label}>{label}</Text>
      <View {...fieldBox} style={styles.line}>
        {iconSource && <Picture name={iconSource} size={20} color={tintColor} style={styles.icon} />}
        <TextInput
          {...handed}
          ref={inputRef}
          accessibilityLabel={label}
          underlineColorAndroid="transparent"
          style={styles.field}
          onFocus={() => onFocus?.()}
          onBlur={() => onBlur?.()}
          editable={!isFetching}
          {...KEYBOARDS.login}
          returnKeyType="done"
          value={value}
        />
      </View>
      <View style={styles.underline} />
    </View>
  );
}

const styles = StyleSheet.create({
  label: { minHeight: 25, paddingTop: 8, marginHorizontal: 10, fontStyle: 'italic', color: TEXT_GREY },
  line: { ...row, alignItems: 'flex-end', marginHorizontal: 10 },
  icon: { marginBottom: 14, marginRight: 8 },
  field: {
    ...fill,
    minHeight: TOUCH_SIZE,
    paddingTop: 6,
    paddingBottom: 10,
    fontSize: 18,
    color: BLACK,
    textAlignVertical: 'bottom',
  },
  underline: { height: 2, margin: 10, marginTop: 0, backgroundColor: COLORS.PRIMARY_DARKER_COLOR },
});
