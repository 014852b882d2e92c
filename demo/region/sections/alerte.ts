/*
 * Draws a form that sets or removes the general alert of an edition. Its fields come back to
 * `setAlert`, which keeps the result in the region's state under the edition's code.
 */
import type { EditionCode } from '@/core/config/types';
import type { Given } from '../readGiven';
import type { Region } from '../region';
import { EDITIONS } from '../seed/seed';
import { choice, form, type Section, textInput } from './section';

/**
 * An empty or missing title removes the alert. A title without text still shows, with an empty
 * description whose display flag is false.
 */
function setAlert({ state }: Region, { edition, titre, texte }: Given): void {
  if (!titre) return void state.alerts.delete(edition as EditionCode);
  state.alerts.set(edition as EditionCode, {
    AlertTitle: String(titre),
    AlertDescription: String(texte ?? ''),
    AlertColor: '#C0392B',
    AlertDateStart: null,
    AlertDateEnd: null,
    RenderAlertTitleMobile: true,
    RenderAlertDescriptionMobile: Boolean(texte),
    RenderAlertDateStart: false,
    RenderAlertDateEnd: false,
  });
}

/**
 * The field names must stay the keys that `setAlert` destructures.
 */
const FIELDS = [choice('edition', 'Édition', EDITIONS), textInput('titre', 'Titre'), textInput('texte', 'Texte')];

export const alerte: Section = {
  title: 'Alerte générale',
  draw: () => `${form('/alerte', FIELDS, 'Afficher à la connexion')}<small>Sans titre, l’alerte est retirée.</small>`,
  actions: { '/alerte': setAlert },
};
