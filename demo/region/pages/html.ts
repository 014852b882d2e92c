/*
 * Builds the web site's answers as strings: whole documents, forms and redirects. Labels, titles
 * and values pass through escape on their way into the markup, but page inserts its body and
 * script as they come, so a caller has to escape the data in them first. What form returns is a
 * fragment meant for such a body.
 */
import type { Reply } from '../answers/types';

const STYLE = `
  body { font: 17px/1.5 system-ui, sans-serif; max-width: 28rem; margin: 0 auto; padding: 1.5rem 1.25rem; color: #223 }
  h1 { font-size: 1.4rem; margin: 0 0 1rem } label { display: block; margin: 1rem 0 .25rem }
  input { width: 100%; box-sizing: border-box; font: inherit; padding: .7rem; border: 1px solid #889; border-radius: .5rem }
  button { width: 100%; min-height: 48px; margin: 1.25rem 0 .5rem; font: inherit; font-weight: 600; color: #fff;
  background: #245a8d; border: 0; border-radius: .5rem } a { color: #245a8d; display: inline-block; padding: .6rem 0 }
  [role=alert] { padding: .7rem; border-radius: .5rem; background: #fde8e8; color: #8a1c1c }`;

/**
 * Quotes are replaced too, because the result also lands in quoted attributes such as value. For
 * example, "<" becomes "&#60;". One pass handles all five characters, so the ampersands it writes
 * aren't replaced again.
 */
export const escape = (text: string) => text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

interface Page {
  title: string;
  body: string;
  script?: string;
  status?: number;
  headers?: Reply['headers'];
}

/** A page of an edition's web site, at the size of a phone. Only the app's web view may show it in a frame. */
export function page({ title, body, script, status, headers }: Page): Reply {
  // The caller's headers are spread last, so one with the same name replaces the default.
  return {
    status,
    headers: {
      'Content-Type': 'text/html; charset=utf-8',
      'Content-Security-Policy': "frame-ancestors 'self'",
      ...headers,
    },
    body: `<!doctype html><html lang="fr"><meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1"><title>${escape(title)}</title>
<style>${STYLE}</style><h1>${escape(title)}</h1>
${body}${script ? `<script>${script}</script>` : ''}</html>`,
  };
}

/** Writes a value so that it is safe inside a script of the page. */
export const toScript = (value: unknown) => JSON.stringify(value).replace(/</g, '\\u003c');

export const redirect = (location: string, headers: Reply['headers'] = {}): Reply => ({
  status: 302,
  headers: { Location: location, ...headers },
});

interface Field {
  name: string;
  label: string;
  type?: 'text' | 'password' | 'hidden';
  autocomplete?: string;
  value?: string;
}

function input({ name, label, type = 'text', autocomplete = 'off', value = '' }: Field): string {
  const tag = `<input id="${name}" name="${name}" type="${type}" value="${escape(value)}" autocomplete="${autocomplete}"`;
  if (type === 'hidden') return `${tag}>`;
  return `<label for="${name}">${escape(label)}</label>${tag} required autocapitalize="none">`;
}

export function form(fields: Field[], button: string, problem?: string): string {
  const alert = problem ? `<p role="alert">${escape(problem)}</p>` : '';
  // The form has no action, so the browser posts to the page's own address, query included.
  // Identifiers in that address therefore reach the POST handler without hidden fields.
  return `${alert}<form method="post">${fields.map(input).join('')}<button>${escape(button)}</button></form>`;
}
