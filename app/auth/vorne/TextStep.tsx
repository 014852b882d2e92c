import { type ReactNode, useState } from 'react';
import { StyleSheet, type TextInputProps } from 'react-native';

import { useCommonSelector } from '@/core/store/hooks';
import type { PictureName } from '@/images/pictures';
import { DefaultValidateButton } from '@/ui/fields/DefaultValidateButton';
import { LabelInput } from '@/ui/fields/LabelInput';
import { StepFrame } from './StepFrame';

interface TextStepProps extends Pick<TextInputProps, 'autoComplete' | 'keyboardType'> {
  label: string;
  icon?: PictureName;
  /** Takes away what a phone adds to the text. */
  read: (text: string) => string;
  onNext: (text: string) => void;
  /** Above the field. */
  intro?: ReactNode;
  /** Below the button. */
  children?: ReactNode;
}

/** A step that asks for one text. */
export function TextStep({
  label,
  icon = 'icon-password.png',
  read,
  onNext,
  intro,
  children,
  ...field
}: TextStepProps) {
  const isBusy = useCommonSelector((state) => state.globalStatus.isFetching);
  const [text, setText] = useState('');
  const typed = read(text);
  const submit = () => typed && !isBusy && onNext(typed);

  return (
    <StepFrame
      fields={
        <>
          {intro}
          <LabelInput
            {...field}
            autoFocus
            label={label}
            iconSource={icon}
            value={text}
            onChangeText={setText}
            onSubmitEditing={submit}
          />
        </>
      }
    >
      <DefaultValidateButton label="Suivant" disabled={!typed} style={styles.button} onPressFn={submit} />
      {children}
    </StepFrame>
  );
}

const styles = StyleSheet.create({ button: { alignSelf: 'center', marginBottom: 10 } });
