import { useState } from 'react';

import { formatPhone } from '@/core/helpers/phones';
import { InputComponent, type InputProps } from './InputComponent';
import { isInsideEdit, readPhone } from './readPhone';

/** Shows a phone number in groups of digits, and gives it to the caller without blanks. */
export function InputPhoneNumberComponent(props: InputProps) {
  const { value, onChange } = props;
  const [isRefused, setIsRefused] = useState(false);
  const [correction, setCorrection] = useState<string>();

  const isCorrecting = correction !== undefined && readPhone(correction) === value;
  const shown = isCorrecting ? correction : formatPhone(value);

  const change = (text: string) => {
    // A stored text that isn't a phone number stays editable, so that it can be corrected.
    const isStoredWrong = readPhone(value ?? '') === undefined;
    const number = readPhone(text) ?? (isStoredWrong ? text.replace(/\s/g, '') : undefined);
    setIsRefused(number === undefined);
    if (number === undefined) return;
    setCorrection(isInsideEdit(shown, text) ? text : undefined);
    onChange?.(number);
  };

  return (
    <InputComponent
      {...props}
      {...(isRefused && { validity: false, errorMessage: 'Veuillez entrer un numéro de téléphone valide' })}
      value={shown}
      keyboardType="phone-pad"
      onChange={change}
    />
  );
}
