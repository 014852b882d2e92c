import { escape } from '../pages/html';
import type { Given } from '../readGiven';
import type { Region } from '../region';

/** A part of the region's page. */
export interface Section {
  title: string;
  /** Things to try, one plain sentence each, with the names that it needs. */
  tries?: string[];
  /** HTML shown below: forms, or the present data of the region. */
  draw?: (region: Region) => string;
  /** The actions that its forms and the tests can call, by path. The result is the answer. */
  actions?: Record<string, (region: Region, given: Given) => object | void | Promise<object | void>>;
}

export const textInput = (name: string, label = name) => `<label>${escape(label)} <input name="${name}"></label>`;

export function choice(name: string, label: string, values: (string | readonly [value: string, label: string])[]) {
  const options = values
    .map((each) => (typeof each === 'string' ? [each, each] : each))
    .map(([value, text]) => `<option value="${escape(value)}">${escape(text)}</option>`);
  return `<label>${escape(label)} <select name="${name}">${options.join('')}</select></label>`;
}

export const form = (path: string, fields: string[], button: string) =>
  `<form method="post" action="${path}">${fields.join('')}<button>${escape(button)}</button></form>`;

/** Writes a table. The cells are HTML. */
export function table(titles: string[], rows: string[][]): string {
  const head = titles.map((title) => `<th>${escape(title)}`).join('');
  const body = rows.map((cells) => `<tr><td>${cells.join('<td>')}`).join('');
  return `<div class="wide"><table><tr>${head}${body}</table></div>`;
}

export const timeOf = (date: string | number) => new Date(date).toLocaleTimeString('fr-FR');
