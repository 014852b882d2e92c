import { DomUtils, parseDocument } from 'htmlparser2';

import { getAppConfig } from '@/core/config/appConfig';
import { ApiError } from './ApiError';

type Document = ReturnType<typeof parseDocument>;

const { CODE_ERREUR_TECHNIQUE } = getAppConfig().constant;

/** How much of a refusal is read, in characters. A long one that isn't XML would keep the parser busy for seconds. */
const BEGINNING = 5000;

/** The first text found at one of the paths. A path is a list of element names, the outermost first. */
export function _querySelector(document: Document, paths: string[], byDefault: string): string {
  for (const path of paths) {
    let nodes = document.children;
    for (const name of path.split(' ')) {
      // Servers put different prefixes before the same element names.
      nodes = DomUtils.findOne((one) => one.name.split(':').at(-1) === name, nodes)?.children ?? [];
    }
    const text = DomUtils.textContent(nodes);
    if (text) return text;
  }
  return byDefault;
}

/** Reads an error answer: a SOAP 1.2 or 1.1 fault, or any text. */
export function parseError(text: string): ApiError {
  if (!text.startsWith('<')) return new ApiError(CODE_ERREUR_TECHNIQUE, '', 'Erreur technique', text);
  const fault = parseDocument(text.slice(0, BEGINNING), { xmlMode: true });
  return new ApiError(
    _querySelector(fault, ['Fault Code Value', 'Fault faultcode'], CODE_ERREUR_TECHNIQUE),
    _querySelector(fault, ['Fault Detail FaultDateTime', 'Fault detail KelpraFOFault FaultDateTime'], 'pas de date'),
    _querySelector(fault, ['Fault Detail Detail', 'Fault detail KelpraFOFault Detail'], text),
    _querySelector(fault, ['Fault Reason Text', 'Fault faultstring'], 'XHR erreur inconnue'),
  );
}
