/*
 * Describes what to try with questionnaires, from a simple one to filling one in without a
 * network. Subjects come from the known conversations.
 */
import { APPUIS_AVEC_FORMULAIRE, SUJETS } from '../seed/knownConversations';
import type { Section } from './section';

/**
 * Three requests, one for each difficulty: several steps, many fields, and a model that cannot be
 * read. The figures in the sentence, three steps and 500 fields, are plain text and do not follow
 * the seed.
 */
const { etapes, long, casse } = APPUIS_AVEC_FORMULAIRE;

export const formulaires: Section = {
  title: 'Questionnaires',
  tries: [
    `Avec le médecin de KESTRAL, ouvrez « ${SUJETS.appui} », puis son questionnaire : cochez « Vit seul », saisissez des calories, regardez la courbe du poids, enregistrez et rouvrez-le.`,
    'Avec celui de ZOLVA, le même questionnaire propose en plus la recherche locale des structures et les établissements du référent.',
    `« ${etapes} » porte un questionnaire en trois étapes, « ${long} » un de 500 champs, « ${casse} » un modèle illisible.`,
    'Avec l’infirmière de KESTRAL, ajoutez un « Plan d’aide » au dossier complet, passez ses étapes, partagez-le avec le médecin et clôturez-le. « Pesée » s’ouvre en grille, « Bilan de risque » calcule ses scores.',
    'Toujours dans KESTRAL : « Sauvegarder mes patients », coupez le réseau, remplissez un questionnaire, rétablissez-le et touchez le bandeau de la liste. Dans DANTEL, un formulaire peut devenir privé pendant cinq minutes.',
  ],
};
