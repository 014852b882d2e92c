import { StyleSheet, TextInput, View } from 'react-native';

import { Glyph } from '../icons/Glyph';
import { appStyles } from '../styles/appStyles';
import { BLACK, TEXT_GREY, TOUCH_SIZE } from '../styles/shared';
import { fieldBox } from './fieldBox';
import { KEYBOARDS } from './keyboards';

interface SearchBarProps {
  /** The hint in the empty field; screen readers use it as the field's name. */
  placeholder: string;
  value: string;
  autoFocus?: boolean;
  _onChangeText: (text: string) => void;
  onSubmitEditing?: () => void;
}

export function SearchBar({ placeholder, value, autoFocus, _onChangeText, onSubmitEditing }: SearchBarProps) {
  return (
    <View {...fieldBox} style={[appStyles.searchZone, styles.zone]}>
      <Glyph name="search" size={18} color={TEXT_GREY} style={appStyles.searchIcon} />
      <TextInput
        accessibilityLabel={placeholder}
        placeholder={placeholder}
        placeholderTextColor={TEXT_GREY}
        value={value}
        autoFocus={autoFocus}
        {...KEYBOARDS.name}
        returnKeyType="search"
        underlineColorAndroid="transparent"
        onChangeText={_onChangeText}
        onSubmitEditing={() => onSubmitEditing?.()}
        style={[appStyles.textInput, styles.input]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  zone: { alignItems: 'center', paddingLeft: 6, borderRadius: 6 },
  input: { height: TOUCH_SIZE, minWidth: 0, paddingHorizontal: 6, fontSize: 16, color: BLACK },
});
