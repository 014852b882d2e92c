type Text = string | null | undefined;

const MOBILE = /^(?:0|(?:\+|00)33)[67]\d{8}$/;
const SPACED_MOBILE =
  /^(?:0|(?:\+|00)33[\s.-]{0,3}(?:\(0\)[\s.-]{0,3})?)[67](?:(?:[\s.-]?\d{2}){4}|\d{2}(?:[\s.-]?\d{3}){2})$/;
const PHONE = /^(?:(?:\+|\(|00-?)\d{2,3}\)?|0)?-?[1-9](?:-?\d){8,14}$/;
const PREFIXED_PHONE = /^(?:(?:\+|\(|00-?)\d{2,3}\)?|0)-?[1-9](?:-?\d){8,14}$/;

/** A French mobile number without blanks. */
export const checkValidMobile = (text: Text): boolean => MOBILE.test(text ?? '');

/** A French mobile number, with blanks, dots or hyphens between its groups or without. */
export const checkValidMobilePhone = (text: Text): boolean => SPACED_MOBILE.test(text ?? '');

/** Any phone number without blanks. */
export const checkValidPhone = (text: Text): boolean => PHONE.test(text ?? '');

/** Like `checkValidPhone`, but nine digits alone don't do: a "0" or a country code goes before them. */
export const checkValidPrefixedPhone = (text: Text): boolean => PREFIXED_PHONE.test(text ?? '');

/** Checks the beginning and the length of a phone number only. */
export function checkValidPhoneNumber(text: Text): boolean {
  const length = text?.length ?? 0;
  if (text?.startsWith('0')) return length === 10 || length === 13;
  return Boolean(text?.startsWith('+')) && length === 12;
}

const inPairs = (digits: string): string => digits.match(/.{1,2}/g)?.join(' ') ?? '';

/** Groups the digits of a phone number: "06 12 34 56 78", "+33 6 12 34 56 78", "+262 692 12 34 56". */
export function formatPhone(phone: Text): string {
  const number = (phone ?? '').replace(/\s/g, '');
  if (!number) return '';
  if (!number.startsWith('+')) return inPairs(number.startsWith('0') ? number : `0${number}`);
  const [country, area] = number.length > 12 ? [4, 7] : [3, 4];
  return [number.slice(0, country), number.slice(country, area), inPairs(number.slice(area))].join(' ').trim();
}
