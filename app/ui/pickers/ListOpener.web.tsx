import { View } from 'react-native';

import { OptionPicker } from '@/platform/optionPicker';
import type { ListOpenerProps } from './ListOpenerProps';

/** The browser's own list lies invisibly over the children and takes the touches. */
export function ListOpener({ label, choices, isDisabled, style, children }: ListOpenerProps) {
  return (
    <View style={style}>
      <View aria-hidden>{children}</View>
      <OptionPicker
        label={label}
        options={choices.options}
        index={choices.index}
        onChoose={choices.choose}
        isDisabled={isDisabled}
      />
    </View>
  );
}
