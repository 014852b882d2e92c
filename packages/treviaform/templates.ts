// Writes templates like those of the platform's form designer, for tests and demonstrations. It imports nothing.

export type Written = Record<string, unknown>;

const ELEMENTS: Record<string, string | undefined> = {
  $: 'propertyElement',
  '#': 'commonDataElement',
  '@': 'initializedDataElement',
  ':': 'functionElement',
};

function element(word: string): Written {
  const type = ELEMENTS[word[0]];
  if (type) return { type, value: { text: word.slice(1), value: word.slice(1) } };
  if (word === '&&' || word === '||') return { type: 'logicalElement', value: word };
  return { type: /^[-+*/%(),<>=!]+$/.test(word) ? 'operationElement' : 'numberElement', value: word };
}

/**
 * Writes a formula from words between spaces: "$field", "#sharedKey", "@initializedKey",
 * ":function", operators and literals.
 */
export const formula = (words: string, transform?: string): string =>
  JSON.stringify({ transform, value: words.split(' ').filter(Boolean).map(element) });

export const field = (id: string, type: string, label: string, rest: Written = {}): Written => ({
  '@id': id.includes('_st') ? id : `${id}_st1`,
  '@type': type,
  '@label': label,
  ...rest,
});

/** Makes choices, with keys counted from 1. */
export const choices = (...labels: string[]): Written[] =>
  labels.map((label, index) => ({ '@key': String(index + 1), '@label': label, '@isHidden': 'false' }));

/** Makes a part of a form, with one field per line. */
export const subPart = (title: string, fields: Written[], rest: Written = {}): Written => ({
  '@title': title,
  ...rest,
  line: fields.map((each) => ({ var: each })),
});

export const part = (title: string, subParts: Written[], rest: Written = {}): Written => ({
  '@title': title,
  ...rest,
  subPart: subParts,
});

/** Writes the `JSONContent` of a step. */
export const template = (parts: Written[], isReadOnly = false): string =>
  JSON.stringify({ formTemplate: { '@isReadOnly': isReadOnly ? 'True' : 'False', part: parts } });

export const step = (StepIndex: number, StepLabel: string, JSONContent: string | null) => ({
  StepIndex,
  StepCode: `ETAPE${StepIndex}`,
  StepLabel,
  CanRead: true,
  JSONContent,
});

/** Makes a workflow with one step of one part. */
export const singleStep = (fields: Written[], isReadOnly = false) => ({
  CurrentStepIndex: 1,
  StepContents: [step(1, 'Saisie', template([part('Questions', [subPart('', fields)])], isReadOnly))],
});
