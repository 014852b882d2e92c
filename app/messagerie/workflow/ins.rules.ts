const SEX = '[1-478]';
const BIRTH = '\\d\\d(?:0[1-9]|1[0-2]|[23]\\d|4[0-2]|[5-9]\\d)';
const NUMBER = '(?!000)\\d{3}';
const MAINLAND = `(?:0[1-9]|1\\d|2[1-9AB]|[3-8]\\d|9[0-5])${NUMBER}`;
const OVERSEAS = '9[78]\\d(?!00)\\d\\d';
const ABROAD = `99${NUMBER}`;
const LAYOUT = new RegExp(`^${SEX}${BIRTH}(?:${MAINLAND}|${OVERSEAS}|${ABROAD})${NUMBER}\\d\\d$`);

/** Whether a text is a national health identifier (INS), by its form and its check digits. */
export function isValidIns(text: string | null | undefined): boolean {
  const ins = text?.trim() ?? '';
  if (!LAYOUT.test(ins)) return false;
  // The codes of Corsica's two departments contain a letter: numbers replace them in the check.
  const digits = ins.replace('2A', '19').replace('2B', '18');
  return Number(digits.slice(13)) === 97 - (Number(digits.slice(0, 13)) % 97);
}

// prettier-ignore
const MONTHS = [
  'janvier', 'février', 'mars', 'avril', 'mai', 'juin', 'juillet', 'août', 'septembre', 'octobre', 'novembre', 'décembre',
];

const SEXES: Partial<Record<string, string>> = { 1: 'un **homme**', 2: 'une **femme**' };

/** Describes the patient by his identifier; double asterisks surround what is bold. */
export function describeIns(text: string, thisYear = new Date().getFullYear()): string {
  const ins = text.trim();
  const year = 2000 + Number(ins.slice(1, 3));
  const month = MONTHS[(Number(ins.slice(3, 5)) - 1) % 12];
  const birth = `${ins[0] === '2' ? 'née' : 'né'} en **${month} ${year > thisYear ? year - 100 : year}**`;
  return `Cet INS correspond à ${SEXES[ins[0]] ?? ''}, ${birth}, dans le département **${ins.slice(5, 7)}**`;
}
