const STYLE = `
  * { box-sizing: border-box } body { font: 16px/1.5 system-ui, sans-serif; margin: 0; color: #223; background: #f2f5f8 }
  h1, h2, h3, p { margin: 0 } a { color: #1d4a75 } small { color: #556; font-size: .875rem }
  code { font-size: 1rem; font-weight: 600; user-select: all }
  dl { display: grid; grid-template-columns: auto 1fr; gap: 0 .75rem; align-items: baseline; margin: .5rem 0 }
  dt { color: #556 } dd { margin: 0 }`;

export const page = (title: string, style: string, body: string) => `<!doctype html><html lang="fr">
<meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1"><title>${title}</title>
<style>${STYLE}${style}</style>${body}</html>`;

export const credentials = ({ login, password }: { login: string; password: string }) =>
  `<dl><dt>Identifiant<dd><code>${login}</code><dt>Mot de passe<dd><code>${password}</code></dl>`;
