import { View } from 'react-native';

import { OptionPicker } from '@/platform/optionPicker';
import type { ListOpenerProps } from './ListOpenerProps';

/** What it surrounds is drawn only: the browser's own list lies over it. */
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
