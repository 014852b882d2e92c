/*
 * Holds the invented wording of the documents that the seed attaches to conversations. It is pure
 * data, but other modules pick entries by position, such as `LETTRES[0]` or `RESULTATS[1]`, so
 * reordering a list changes their conversations.
 */
import type { Texte } from '../messagerie/records';

/** The text of a document, by its type. */
export interface Modele extends Texte {
  /**
   * Also serves as the subject of the conversation that brings the document. It may differ from
   * the title on the page, as it does for the blood test.
   */
  libelle: string;
  /**
   * Different for each model in these lists.
   */
  idTypePiece: number;
}

/**
 * Spread in as the last two paragraphs of every model, so each document says that it is invented.
 */
const FIN = ['Avec mes remerciements pour votre confiance.', 'Document inventé pour une région de démonstration.'];

/**
 * Add new letters at the end. The type of the first one is also the default for documents in
 * `describeKnownDocuments`.
 */
export const LETTRES: Modele[] = [
  {
    libelle: 'Lettre de liaison',
    idTypePiece: 7,
    titre: 'Lettre de liaison',
    paragraphes: [
      'Chère consœur, cher confrère,',
      'Votre patient a passé quatre jours dans notre service pour une fatigue qui a bien cédé au repos et à un traitement allégé. La marche est revenue dès le deuxième jour, sans canne.',
      'Nous avons arrêté deux médicaments qui faisaient double emploi. Le reste de l’ordonnance est inchangé.',
      'Merci de contrôler la tension dans une semaine et la prise de sang dans un mois.',
      ...FIN,
    ],
  },
  {
    libelle: 'Compte rendu de consultation',
    idTypePiece: 1,
    titre: 'Compte rendu de consultation',
    paragraphes: [
      'Motif : douleurs du genou en descendant les escaliers, depuis trois semaines.',
      'Examen : genou sec et souple, pas de chaleur, appui monopodal tenu. Le reste est sans particularité.',
      'Conclusion : séances de rééducation, vélo doux, nouvelle visite dans deux mois.',
      ...FIN,
    ],
  },
];

/**
 * The measured values lie within the range beside them, such as potassium at 4.1 between 3.5 and
 * 5.0.
 */
export const RESULTATS: Modele[] = [
  {
    libelle: 'Résultats de prise de sang',
    idTypePiece: 3,
    titre: 'Laboratoire de la Virgule : résultats',
    paragraphes: [
      'Hémoglobine : 13,4 g/dL (12,0 à 16,0)',
      'Potassium : 4,1 mmol/L (3,5 à 5,0)',
      'Créatinine : 78 µmol/L (50 à 98)',
      'INR : 2,6 (cible 2,0 à 3,0)',
      ...FIN,
    ],
  },
  {
    libelle: 'Radiographie du thorax',
    idTypePiece: 4,
    titre: 'Compte rendu d’imagerie',
    paragraphes: ['Thorax de face, debout. Pas de foyer ni d’épanchement. Silhouette cardiaque normale.', ...FIN],
  },
];

/**
 * Addressed to the doctor, about his patient.
 */
export const CONVOCATIONS: Modele[] = [
  {
    libelle: 'Convocation',
    idTypePiece: 6,
    titre: 'Rendez-vous de consultation',
    paragraphes: [
      'Votre patient est attendu en consultation le mardi qui vient à 10 h 30, deuxième étage, couloir des Nénuphars.',
      'Merci de lui remettre son dernier électrocardiogramme et la liste de ses médicaments.',
      ...FIN,
    ],
  },
];

/**
 * Addressed to the patient himself, unlike the convocation above.
 */
export const COURRIERS_PATIENT: Modele[] = [
  {
    libelle: 'Conseils après la visite',
    idTypePiece: 8,
    titre: 'Vos conseils après la visite',
    paragraphes: [
      'Buvez régulièrement, marchez un peu chaque jour et gardez le pansement au sec.',
      'Appelez le cabinet si la douleur augmente ou si vous avez de la fièvre.',
      ...FIN,
    ],
  },
];
