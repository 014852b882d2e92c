import { DOMParser } from '@xmldom/xmldom';

import { getAppConfig } from '@/core/config/appConfig';
import { ApiError } from './ApiError';

const { CODE_ERREUR_TECHNIQUE } = getAppConfig().constant;

function readXml(text: string): Document | null {
  const ignore = () => undefined;
  try {
    // Gateways answer with HTML pages that aren't valid XML: the parser's complaints are ignored.
    return new DOMParser({ errorHandler: { warning: ignore, error: ignore } }).parseFromString(text, 'text/xml');
  } catch {
    return null;
  }
}

/** The first text found at one of the paths. A path is a list of element names, the outermost first. */
export function _querySelector(document: Document | null, paths: string[], byDefault: string): string {
  for (const path of paths) {
    let element: Document | Element | null | undefined = document;
    // Servers put different prefixes before the same element names.
    for (const name of path.split(' ')) element = element?.getElementsByTagNameNS('*', name).item(0);
    if (element?.textContent) return element.textContent;
  }
  return byDefault;
}

/** Reads an error answer: a SOAP 1.2 or 1.1 fault, or any text. */
export function parseError(text: string): ApiError {
  if (!text.startsWith('<')) return new ApiError(CODE_ERREUR_TECHNIQUE, '', 'Erreur technique', text);
  const fault = readXml(text);
  return new ApiError(
    _querySelector(fault, ['Fault Code Value', 'Fault faultcode'], CODE_ERREUR_TECHNIQUE),
    _querySelector(fault, ['Fault Detail FaultDateTime', 'Fault detail KelpraFOFault FaultDateTime'], 'pas de date'),
    _querySelector(fault, ['Fault Detail Detail', 'Fault detail KelpraFOFault Detail'], text),
    _querySelector(fault, ['Fault Reason Text', 'Fault faultstring'], 'XHR erreur inconnue'),
  );
}
