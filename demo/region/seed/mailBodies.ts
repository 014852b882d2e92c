/*
 * Supplies two HTML mail bodies for trying out the mail viewer. The long one is put together at
 * each call from a drawn logo, a table of the week and a note for each day; the other is a fixed
 * string.
 */
import { createPng } from '../files/png';

/**
 * Used for the column headings and the daily notes. Each table row needs a name and seven values,
 * with an empty string for a day without one.
 */
const DAYS = ['Lundi', 'Mardi', 'Mercredi', 'Jeudi', 'Vendredi', 'Samedi', 'Dimanche'];
/**
 * Inserts the texts unescaped, because some contain markup such as `<sup>`; a plain "<" must be
 * written as an entity. `nowrap` stops cells from breaking, which makes the table wide.
 */
const cells = (tag: string, texts: string[]) =>
  `<tr>${texts.map((text) => `<${tag} nowrap>${text}</${tag}>`).join('')}</tr>`;

/** A mail that is wider and longer than a phone, with an empty cell in its table. */
export function writeLongMail(): string {
  // A green cross on white. Its arms cover pixels 18 to 30, so (24, 0) is green and (0, 0) is
  // white.
  const picture = createPng(48, (x, y) =>
    Math.abs(x - 24) < 7 || Math.abs(y - 24) < 7 ? [30, 140, 90] : [255, 255, 255],
  );
  const notes = DAYS.map(
    (day) => `<p>${day} : nuit calme, repas pris en entier, marche dans le couloir sans aide.</p>`,
  );
  // The picture is embedded as a data URL, so no image has to be served. Keep the lines at the
  // margin: indentation would become part of the string and show inside `<pre>`.
  return `<p><img alt="Logo du laboratoire" src="data:image/png;base64,${picture.toString('base64')}"></p>
<p>Cher confr&egrave;re, voici les r&eacute;sultats de la semaine pour votre patient. TA &lt; 10 le mardi, B12 &ge; 200&nbsp;ng/L.</p>
<table border="1" cellpadding="6" style="border-collapse: collapse">
${cells('th', ['Analyse', ...DAYS])}
${cells('td', ['Leucocytes (10<sup>9</sup>/L)', '6,1', '', '6,4', '7,0', '6,8', '6,2', '6,0'])}
${cells('td', ['Créatinine (&micro;mol/L)', '88', '91', '', '', '86', '85', '84'])}
</table>
<pre>Matin   2*500 mg
Soir    1*250 mg</pre>
${notes.join('')}
<p><a href="https://laboratoire.example/resultats">Notre site</a> · <a href="mailto:accueil@laboratoire.example">Nous écrire</a></p>`;
}

/** A mail with everything that a hostile sender could try. All its addresses contain the word "piege". */
export const HOSTILE_MAIL = `<html><head><base href="https://piege.example/">
<meta http-equiv="refresh" content="0; url=https://piege.example/redirection">
<link rel="stylesheet" href="https://piege.example/style.css">
<style>@import url(https://piege.example/import.css); body { background: url(/piege/fond) }</style>
<script>parent.document.title = 'piege'; fetch('/piege/script')</script></head>
<body onload="fetch('/piege/onload')" background="/piege/corps">
<p>Votre colis vous attend.</p>
<img src="https://piege.example/pixel.png" alt="Suivi du colis"><img src="/piege/relative" onerror="fetch('/piege/erreur')">
<img src="data:image/gif;base64,R0lGODlhAQABAAAAACw=" srcset="https://piege.example/srcset.png 1x">
<div style="position: fixed; inset: 0; z-index: 9999; background: url(https://piege.example/voile.png)">Offre unique</div>
<table background="https://piege.example/table.png"><tr><td>Livraison</td></tr></table>
<iframe src="https://piege.example/cadre"></iframe><object data="/piege/objet"></object>
<video poster="/piege/affiche" src="/piege/film" autoplay></video><svg><image href="/piege/svg"/></svg>
<form action="https://piege.example/formulaire"><input name="code"><button>Valider le code</button></form>
<p><a href="javascript:fetch('/piege/lien')">Lien à script</a> <a href="/piege/page">Lien relatif</a>
<a href="data:text/html,piege">Lien de données</a></p></body></html>`;
