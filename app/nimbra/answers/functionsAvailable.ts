import dayjs from 'dayjs';

import type { CustomFunctions } from '@/treviaform';

type Argument = string | undefined;

const readWhole = (text: Argument) => parseInt(text || '0', 10);

function CalculIMC(weight: Argument, height: Argument): string {
  const [kilograms, centimetres] = [readWhole(weight), readWhole(height)];
  return kilograms && centimetres ? (kilograms / (centimetres / 100) ** 2).toFixed(1) : '';
}

/** Computes pack-years of smoking. Status "1" means that the patient smokes, "2" that he has stopped. */
function CalculPA(status: Argument, perDay: Argument, startAge: Argument, stopYear: Argument, birth: Argument): number {
  const [today, born] = [dayjs(), dayjs(Number(birth || NaN))];
  const age = today.year() - born.year() - Number(today.format('MMDD') < born.format('MMDD'));
  const sinceStart = age - readWhole(startAge);
  let years = 0;
  if (status === '1' && startAge) years = sinceStart;
  if (status === '2' && stopYear) years = sinceStart - (today.year() - readWhole(stopYear));
  return Math.ceil((readWhole(perDay) * years) / 20);
}

function readCodes(text: Argument): string[] {
  try {
    const codes: unknown = JSON.parse(text ?? '');
    return Array.isArray(codes) ? codes.map(String) : [];
  } catch {
    return [];
  }
}

/** Computes the risk level of a diabetic from the answers Diab_01 to Diab_08. */
function CALCUL_STRAT_RESPOP(...answers: Argument[]): number {
  const is = (question: number, ...values: number[]) => values.includes(Number(answers[question - 1]));
  const [risks, complications] = [readCodes(answers[2]), readCodes(answers[7])];
  const hasOneOf = (...codes: string[]) => codes.some((code) => complications.includes(code));
  const levels: [holds: boolean, level: number][] = [
    [is(1, 1) && hasOneOf('7', '8', '9', '10'), 6],
    [is(1, 1) && is(4, 1), 5],
    [is(1, 1) && is(4, 2) && complications.length > 1 && hasOneOf('2', '3', '4', '5', '6'), 5],
    [is(1, 1) && is(4, 2) && is(5, 2), 4],
    [is(1, 1) && is(4, 2) && is(5, 1) && is(6, 2), 4],
    [is(1, 1) && is(4, 2) && is(5, 1) && is(6, 1) && is(7, 2), 4],
    [is(1, 1) && is(4, 2) && is(5, 1) && is(6, 1) && is(7, 1), 3],
    [is(1, 2) && is(2, 1), 1],
    [is(1, 2) && is(2, 2, 3), 2],
    [is(1, 2) && is(2, 4), risks.length > 0 ? 2 : 1],
  ];
  return levels.find(([holds]) => holds)?.[1] ?? 0;
}

/** The functions that the formulas of a form can call. */
export const functionsAvailable: CustomFunctions = { CalculIMC, CalculPA, CALCUL_STRAT_RESPOP };
