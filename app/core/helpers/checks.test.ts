/*
 * One test body runs the e-mail, phone, establishment number and name checks over texts to accept
 * and to refuse, while two smaller tests compare the exact output of the phone grouping and of the
 * cut before "@".
 */
import { checkValidEmail, extractInsFromMail } from './emails';
import {
  checkValidMobile,
  checkValidMobilePhone,
  checkValidPhone,
  checkValidPhoneNumber,
  checkValidPrefixedPhone,
  formatPhone,
} from './phones';
import { checkValidFinessNumber, checkValidName } from './validation';

/**
 * The 320 letters before a good domain are refused for their length alone, since the unanchored
 * pattern would match them. "+330612345678" fails because a 6 or 7 must follow the 33. In ASCII
 * "_", "[" and "^" lie between "Z" and "a", so a range written "A-z" would let these names
 * through.
 */
const CHECKS: [(text: string | null) => boolean, string[], (string | null)[]][] = [
  [
    checkValidEmail,
    [
      'jeanne.orvault@valbrune.example',
      'Jeanne Orvault <jeanne.orvault@valbrune.example>',
      '"jeanne.orvault"@valbrune.example',
      'jeanne@[192.0.2.255]',
    ],
    [
      null,
      '',
      'jeanne',
      'jeanne@valbrune',
      'jeanne@VALBRUNE.EXAMPLE',
      'JEANNE@valbrune.example',
      `${'a'.repeat(100_000)}@`,
      `${'a'.repeat(320)}@valbrune.example`,
      'jeanne@[192.0.2.256]',
    ],
  ],
  [
    checkValidMobile,
    ['0612345678', '+33712345678', '0033612345678'],
    [null, '0512345678', '612345678', '06 12 34 56 78', '06123456789', '+330612345678'],
  ],
  [
    checkValidMobilePhone,
    ['0612345678', '06 12 34 56 78', '06.12.34.56.78', '0612 345 678', '+33 (0)6-12-34-56-78', '0033612345678'],
    [null, '06  12 34 56 78', '0512345678', '+33 06 12 34 56 78', '061234567'],
  ],
  [
    checkValidPhone,
    ['0262123456', '262123456', '+262692123456', '(262)692123456', '00-33-6-12-34-56-78'],
    [null, '02 62 12 34 56', '02.62.12.34.56', '026212345', '0012'],
  ],
  [
    checkValidPrefixedPhone,
    ['0262123456', '+262692123456', '0033-6-12-34-56-78'],
    [null, '262123456', '02 62 12 34 56'],
  ],
  [checkValidPhoneNumber, ['0612345678', '0033612345678', '+33612345678'], [null, '', '612345678', '+3361234567']],
  [checkValidFinessNumber, ['970000001'], [null, '97000000', '9700000012', '2A0000001']],
  [checkValidName, ["D'ARC-LEFEVRE 2", 'D’ARC ', ''], ['HÉLÈNE', 'A_B', 'A[B', 'A^B']],
];

test.each(CHECKS)('%p', (check, accepted, refused) => {
  // Filtering leaves the wrongly judged texts, so a failure lists them instead of a bare false.
  expect(accepted.filter((text) => !check(text))).toEqual([]);
  expect(refused.filter((text) => check(text))).toEqual([]);
});

// "+262692123456" has 13 characters, more than 12, so four go to the country and three to the
// area; "123" first gets a "0", then falls into pairs.
test.each([
  [null, ''],
  ['0612345678', '06 12 34 56 78'],
  ['06 12 34 56 78', '06 12 34 56 78'],
  ['612345678', '06 12 34 56 78'],
  ['+33612345678', '+33 6 12 34 56 78'],
  ['+262692123456', '+262 692 12 34 56'],
  ['+33', '+33'],
  ['123', '01 23'],
])('the number %p is shown as "%s"', (phone, text) => {
  expect(formatPhone(phone)).toBe(text);
});

test('the identifier of a patient is what stands before the first "@" of his secure mail', () => {
  expect(extractInsFromMail('184017500100102@patient.example')).toBe('184017500100102');
  // Without "@" `indexOf` gives -1; unless raised to 0, `slice` would return all but the last
  // digit.
  expect(extractInsFromMail('184017500100102')).toBe('');
});
