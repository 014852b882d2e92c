import {
  add,
  compare,
  EnteredNumber,
  isLooselyEqual,
  isStrictlyEqual,
  toBoolean,
  toNumber,
  type Value,
} from './values';

/** Stands for an element without a text. */
export const ABSENT = '\u0000';

/** Stands behind a quoted text that counts as a number. */
const ENTERED_NUMBER = '\u0001';

/**
 * The greatest length of a text. Formulas that join texts in a ring double them at each turn: that must fail
 * before the memory is full.
 */
const MAX_LENGTH = 200_000;

export const quote = (text: string) => `'${text.replace(/[\\']/g, '\\$&')}'`;
export const quoteNumber = (text: string) => quote(text) + ENTERED_NUMBER;

type Token = { sign: string } | { sign?: undefined; value: Value };

const WORDS = new Map<string, Value>([
  ['true', true],
  ['false', false],
  ['null', null],
  ['NaN', NaN],
  ['Infinity', Infinity],
  [ABSENT, undefined],
]);

// Matches spaces, a number, a word or a sign. A doubled sign is one token, which no operator accepts.
const TOKEN =
  /(\s+)|((?:\d+\.?\d*|\.\d+)(?:[eE][+-]?\d+)?)|([A-Za-z]+|\0)|(\+\+|--|[=!]==?|[<>]=?|&&|\|\||[-+*/%!()[\],])/y;

function readQuoted(text: string, start: number): { value: string; end: number } {
  let value = '';
  for (let at = start + 1; at < text.length; at++) {
    if (text[at] === text[start]) return { value, end: at + 1 };
    value += text[at] === '\\' ? text[++at] : text[at];
  }
  throw new SyntaxError('A text is not closed');
}

function tokenize(text: string): Token[] {
  const tokens: Token[] = [];
  for (let at = 0; at < text.length;) {
    if (text[at] === "'" || text[at] === '"') {
      const { value, end } = readQuoted(text, at);
      const isNumber = text[end] === ENTERED_NUMBER;
      tokens.push({ value: isNumber ? new EnteredNumber(value) : value });
      at = end + Number(isNumber);
      continue;
    }
    TOKEN.lastIndex = at;
    const [whole, , number, word, sign] = TOKEN.exec(text) ?? [];
    if (!whole || (word && !WORDS.has(word))) throw new SyntaxError('Unknown token');
    if (number) tokens.push({ value: Number(number) });
    else if (word) tokens.push({ value: WORDS.get(word) });
    else if (sign) tokens.push({ sign });
    at += whole.length;
  }
  return tokens;
}

type Infix = (left: Value, right: Value) => Value;

/** The operators by precedence, from the weakest. Operands have no side effects, so both sides are always computed. */
const LEVELS: Partial<Record<string, Infix>>[] = [
  { '||': (a, b) => (toBoolean(a) ? a : b) },
  { '&&': (a, b) => (toBoolean(a) ? b : a) },
  {
    '==': isLooselyEqual,
    '!=': (a, b) => !isLooselyEqual(a, b),
    '===': isStrictlyEqual,
    '!==': (a, b) => !isStrictlyEqual(a, b),
  },
  {
    '<': (a, b) => compare(a, b) < 0,
    '<=': (a, b) => compare(a, b) <= 0,
    '>': (a, b) => compare(a, b) > 0,
    '>=': (a, b) => compare(a, b) >= 0,
  },
  { '+': add, '-': (a, b) => toNumber(a) - toNumber(b) },
  {
    '*': (a, b) => toNumber(a) * toNumber(b),
    '/': (a, b) => toNumber(a) / toNumber(b),
    '%': (a, b) => toNumber(a) % toNumber(b),
  },
];

/**
 * Computes an expression. If it can't be read this throws; the error doesn't quote the text,
 * because it contains answers.
 */
export function evaluate(text: string): Value {
  if (text.length > MAX_LENGTH) throw new RangeError('The expression is too long');
  const tokens = tokenize(text);
  let at = 0;

  const take = (sign: string) => tokens[at]?.sign === sign && Boolean(++at);

  function close(sign: string, value: Value): Value {
    if (!take(sign)) throw new SyntaxError(`${sign} is missing`);
    return value;
  }

  function readList(): Value {
    const items: Value[] = [];
    if (take(']')) return items;
    do items.push(readLevel(0));
    while (take(','));
    return close(']', items);
  }

  function readOperand(): Value {
    if (take('!')) return !toBoolean(readOperand());
    if (take('-')) return -toNumber(readOperand());
    if (take('+')) return toNumber(readOperand());
    if (take('(')) return close(')', readLevel(0));
    if (take('[')) return readList();
    const token = tokens[at++];
    if (!token || token.sign !== undefined) throw new SyntaxError('An operand is missing');
    return token.value;
  }

  function readLevel(level: number): Value {
    if (level === LEVELS.length) return readOperand();
    let value = readLevel(level + 1);
    for (;;) {
      const infix = LEVELS[level][tokens[at]?.sign ?? ''];
      if (!infix) return value;
      at++;
      value = infix(value, readLevel(level + 1));
    }
  }

  if (tokens.length === 0) return undefined;
  const value = readLevel(0);
  if (at < tokens.length) throw new SyntaxError('An operator is missing');
  return value;
}
