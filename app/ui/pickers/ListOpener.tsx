import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { OptionPicker, type OptionPickerHandle } from '@/platform/optionPicker';
import { Touchable } from '../buttons/Touchable';
import type { ListOpenerProps } from './ListOpenerProps';

/** Opens the list of choices when its children are touched. */
export function ListOpener(props: ListOpenerProps) {
  const { label, choices, mode = 'dialog', width = 150, isDisabled, style, children } = props;
  const picker = useRef<OptionPickerHandle>(null);

  return (
    <Touchable
      label={label}
      accessibilityValue={{ text: choices.text }}
      disabled={isDisabled}
      onPress={() => picker.current?.open()}
      style={style}
    >
      {children}
      <View style={[styles.unseen, { width }]}>
        <OptionPicker
          ref={picker}
          label={label}
          options={choices.options}
          index={choices.index}
          onChoose={choices.choose}
          mode={mode}
        />
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', right: 0, bottom: 0, height: 1, opacity: 0, pointerEvents: 'none' },
});
