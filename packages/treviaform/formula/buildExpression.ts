import type { FormulaElement } from './elements';
import { ABSENT, evaluate, quoteNumber } from './evaluate';
import { countMonths, countsDays, MONTH } from './transforms';
import { toNumber } from './values';

type Text = string | undefined;

const isEquality = (text: Text) => text === '==' || text === '!=';

function readItems(text: Text): unknown[] {
  if (!text) return [];
  if (text === '0') return ['0'];
  const items = evaluate(text);
  if (!Array.isArray(items)) throw new SyntaxError('The value of a list field is no list');
  return items;
}

/** The number that starts at `start`, written in one element or digit by digit. */
function readRun(texts: Text[], start: number, direction: 1 | -1): Text[] {
  const run: Text[] = [];
  for (let at = start; !Number.isNaN(toNumber(texts[at])); at += direction) run.push(texts[at]);
  return direction === 1 ? run : run.reverse();
}

/** In a template, "list == 3" asks whether the list contains the key 3: replaces the test by its result. */
function testList(texts: Text[], position: number, direction: 1 | -1) {
  const run = readRun(texts, position + 2 * direction, direction);
  const isHeld = readItems(texts[position]).includes(run.join(''));
  return { figureNumber: run.length, result: isHeld === (texts[position + direction] === '==') };
}

const computeMultivaluedConditionRightwise = (texts: Text[], position: number) => testList(texts, position, 1);
const computeMultivaluedConditionLeftwise = (texts: Text[], position: number) => testList(texts, position, -1);

/**
 * Gives the numbers that replace dates which are compared, so that their difference depends neither on the clocks
 * changing nor on the length of the months.
 */
function readDates(elements: readonly FormulaElement[], transform: Text): Text[] {
  const isInDays = countsDays(transform);
  const fields = elements.map((element) => element.getElement()?.getMoment(isInDays));
  const isCompared = isInDays && fields.filter((date) => date !== undefined).length > 1;
  const dates = fields.map((date) => (isCompared && date !== undefined ? String(date) : undefined));
  for (let at = 0; at + 2 < elements.length; at++) {
    if (elements[at + 1].getValue() !== '-' || (fields[at] ?? fields[at + 2]) === undefined) continue;
    const [to, from] = [at, at + 2].map((one) => fields[one] ?? (isInDays ? elements[one].getGivenDay() : undefined));
    if (to === undefined || from === undefined) continue;
    dates[at] = String(transform === 'month' ? countMonths(from, to) * MONTH : to);
    dates[at + 2] = String(transform === 'month' ? 0 : from);
  }
  return dates;
}

/**
 * Joins the texts of the elements into an expression, in which each test of a list is replaced by its result. The
 * transform of the result tells how durations are counted.
 */
export function buildExpression(elements: readonly FormulaElement[], transform?: string): string {
  const dates = readDates(elements, transform);
  const texts = elements.map((element, at) => dates[at] ?? element.getValue());
  const pieces = texts.map((text, at) => {
    const entered = dates[at] ? undefined : elements[at].getElement()?.getEnteredNumber();
    if (entered) return quoteNumber(entered);
    // Puts a negative answer in brackets: "5-" and "-3" would otherwise become "5--3", which can't be read.
    const isNegative = (dates[at] ?? elements[at].getElement()) !== undefined && text?.startsWith('-');
    return isNegative ? `(${text})` : (text ?? ABSENT);
  });

  for (let at = 0; at < elements.length; at++) {
    if (!elements[at].getElement()?.isList) continue;
    if (isEquality(texts[at + 1]) && at + 2 < texts.length) {
      const { figureNumber, result } = computeMultivaluedConditionRightwise(texts, at);
      pieces.fill('', at, at + 2 + figureNumber)[at] = String(result);
      at += 1 + figureNumber;
    } else if (isEquality(texts[at - 1]) && at >= 2) {
      const { figureNumber, result } = computeMultivaluedConditionLeftwise(texts, at);
      pieces.fill('', at - 1 - figureNumber, at)[at] = String(result);
    }
  }
  return loosenFirstEquality(pieces, elements);
}

/** Replaces the first "===" of the template by "==". One inside an answer is left alone. */
function loosenFirstEquality(pieces: string[], elements: readonly FormulaElement[]): string {
  const isAnswer = (at: number) => elements[at].getElement() || elements[at].type === 'initializedDataElement';
  const written = pieces.map((piece, at) => (isAnswer(at) ? ' '.repeat(piece.length) : piece)).join('');
  const expression = pieces.join('');
  const found = written.indexOf('===');
  return found < 0 ? expression : expression.slice(0, found) + expression.slice(found + 1);
}
