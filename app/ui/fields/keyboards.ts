import type { TextInputProps } from 'react-native';

type Keyboard = Pick<TextInputProps, 'autoCapitalize' | 'autoCorrect' | 'keyboardType' | 'spellCheck'>;

const AS_TYPED = { autoCorrect: false, spellCheck: false } as const;

/** What each kind of field asks of the phone's keyboard. Free text is of no kind: it keeps all the keyboard's help. */
export const KEYBOARDS = {
  /** For places too. */
  name: { ...AS_TYPED, autoCapitalize: 'words' },
  login: { ...AS_TYPED, autoCapitalize: 'none' },
  email: { ...AS_TYPED, autoCapitalize: 'none', keyboardType: 'email-address' },
  /** For every identifier that is written without blanks. */
  number: { ...AS_TYPED, autoCapitalize: 'characters' },
} satisfies Record<string, Keyboard>;

export type FieldKind = keyof typeof KEYBOARDS;
