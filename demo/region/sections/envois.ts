/*
 * Shows the codes, emails and messages held by the outbox, or a sentence while it is empty.
 */
import type { Envoi } from '../outbox';
import { escape } from '../pages/html';
import { type Section, table, timeOf } from './section';

/**
 * `objet` and `lien` may be missing; their parts are then falsy and filtered out, with their line
 * breaks.
 */
function toCells({ date, moyen, login, adresse, objet, texte, lien }: Envoi): string[] {
  const text = [objet && `<b>${escape(objet)}</b><br>`, escape(texte), lien && `<br><code>${escape(lien)}</code>`];
  return [timeOf(date), moyen, `${escape(login)}<br><small>${escape(adresse)}</small>`, text.filter(Boolean).join('')];
}

export const envois: Section = {
  title: 'Codes, emails et SMS',
  // At most 30 rows, taken from the start of the outbox's list.
  draw: ({ outbox }) =>
    outbox.envois.length === 0
      ? '<p>Rien pour le moment : les codes, les messages et les notifications apparaîtront ici.</p>'
      : table(['Heure', 'Moyen', 'Destinataire', 'Texte'], outbox.envois.slice(0, 30).map(toCells)),
};
