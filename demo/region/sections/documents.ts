/*
 * Describes what to try with documents, mails and video calls, using the subjects and titles under
 * which the seed knows them.
 */
import { SUJETS } from '../seed/knownConversations';
import { A_LIRE } from '../seed/knownDocuments';
import type { Section } from './section';

/**
 * `SUJETS.pansement` serves two of these steps, the photo and the call, so a change to that
 * conversation concerns both.
 */
export const documents: Section = {
  title: 'Documents, mails et visioconférences',
  tries: [
    `Avec le médecin de VORNE, ouvrez « ${A_LIRE.onzePages} » : tournez ses pages, et agrandissez-les d’un double clic.`,
    `Dans une autre édition, « ${SUJETS.pansement} » montre une photo, et sa lettre s’ouvre dans sa propre fenêtre.`,
    `« ${A_LIRE.piecesJointes} » contient un document en cours de traitement, une photo sans aperçu, une page web et le lien d’une téléconsultation.`,
    `Lisez le mail « ${A_LIRE.mailLong} » et répondez-y. « ${A_LIRE.mailHostile} » tente tout ce qu’un mail peut tenter.`,
    `« ${A_LIRE.sansReponse} » est un échange auquel le patient ne peut pas répondre.`,
    `Dans « ${SUJETS.pansement} », appuyez sur la caméra : le téléphone de la collègue sonne, même verrouillé.`,
  ],
};
