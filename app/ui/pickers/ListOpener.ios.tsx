import { useState } from 'react';

import { OptionPicker } from '@/platform/optionPicker';
import { Touchable } from '../buttons/Touchable';
import { BottomSheet } from './BottomSheet';
import type { ListOpenerProps } from './ListOpenerProps';

/** Opens a wheel of choices when its children are touched. */
export function ListOpener({ label, choices, isDisabled, isPadded, style, children }: ListOpenerProps) {
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);

  return (
    <>
      <Touchable
        label={label}
        accessibilityValue={{ text: choices.text }}
        disabled={isDisabled}
        onPress={() => setIsOpen(true)}
        style={style}
      >
        {children}
      </Touchable>
      {isOpen && (
        <BottomSheet label={label} onClose={close} onConfirm={close} isPadded={isPadded}>
          <OptionPicker label={label} options={choices.options} index={choices.index} onChoose={choices.choose} />
        </BottomSheet>
      )}
    </>
  );
}
