import { readName } from './typed';

type Text = string | null | undefined;

/** Whether a text is the national number (FINESS) of an establishment. */
export const checkValidFinessNumber = (text: Text): boolean => /^\d{9}$/.test(text ?? '');

export const checkValidFacturationNumber = (text: Text): boolean => Boolean(text);

/** Whether a typed name has only letters without accents, digits, blanks, hyphens and apostrophes. */
export const checkValidName = (text: Text): boolean => /^[A-Za-z0-9 '-]*$/.test(readName(text));
