const WORD = "[a-z0-9!#$%&'*+/=?^_`{|}~-]+";
const PLAIN = String.raw`[\x01-\x08\x0b\x0c\x0e-\x1f\x21\x23-\x5b\x5d-\x7f]`;
const ESCAPED = String.raw`\\[\x01-\x09\x0b\x0c\x0e-\x7f]`;
const LABEL = '[a-z0-9](?:[a-z0-9-]*[a-z0-9])?';
const BYTE = '(?:25[0-5]|2[0-4][0-9]|1[0-9][0-9]|[1-9]?[0-9])';

const LOCAL_PART = String.raw`(?:${WORD}(?:\.${WORD})*|"(?:${PLAIN}|${ESCAPED})*")`;
const ADDRESS_LITERAL = String.raw`\[(?:${BYTE}\.){3}(?:${BYTE}|[a-z0-9-]*[a-z0-9]:(?:${PLAIN}|${ESCAPED})+)\]`;

// The pattern is not anchored: forms accept a name around the address.
const EMAIL = new RegExp(String.raw`${LOCAL_PART}@(?:(?:${LABEL}\.)+${LABEL}|${ADDRESS_LITERAL})`);

/** The longest possible address. On longer texts the pattern would be busy for seconds. */
const MAX_LENGTH = 320;

/** Whether a text holds an e-mail address. It must be in lower case. */
export const checkValidEmail = (text: string | null | undefined): boolean =>
  (text ?? '').length <= MAX_LENGTH && EMAIL.test(text ?? '');

/** A patient's secure-mail address begins with his national health identifier. */
export const extractInsFromMail = (address: string): string => address.slice(0, Math.max(0, address.indexOf('@')));
