/** A conversation between colleagues. The first member begins, and the others answer in turn. */
export interface Causerie {
  sujet: string;
  repliques: string[];
  /** True if the conversation isn't about a patient. */
  sansPatient?: boolean;
}

/**
 * The lines name no patient, but pronouns fix the sex in some: the fall is a woman's, the hearing
 * aid a man's. The two entries about colleagues' own work, the rounds and the meeting, set
 * `sansPatient`. The talks have three to five lines; at the default interval of
 * `plantConversation`, five lines cover 4 × 17 = 68 minutes.
 */
export const CAUSERIES: Causerie[] = [
  {
    sujet: 'Renouvellement d’ordonnance',
    repliques: [
      'Bonjour, l’ordonnance se termine vendredi. Pouvez-vous la renouveler ?',
      'C’est noté, je la prépare ce soir. Rien de changé depuis le mois dernier ?',
      'Non, tout est bien supporté. La tension était à 13/7 ce matin.',
      'Parfait. Elle part demain à la pharmacie.',
      'Merci beaucoup !',
    ],
  },
  {
    sujet: 'Retour à domicile',
    repliques: [
      'La sortie est prévue jeudi en fin de matinée. Le lit médicalisé est-il livré ?',
      'Livraison confirmée mercredi entre 14 h et 16 h.',
      'Très bien. Il faudra aussi un passage infirmier matin et soir la première semaine.',
      'Je m’en occupe, la tournée est possible à partir de 7 h 30.',
      'La famille est prévenue et sera là pour l’arrivée.',
    ],
  },
  {
    sujet: 'Glycémies du matin',
    repliques: [
      'Les glycémies à jeun remontent un peu : 1,42 puis 1,51 et 1,48 ce matin.',
      'Les repas ont-ils changé ces derniers jours ?',
      'Oui, le dîner est plus tardif, d’après le carnet.',
      'Commençons par avancer le dîner. On refait le point lundi.',
    ],
  },
  {
    sujet: 'Chute sans gravité',
    repliques: [
      'Petite chute cette nuit en se levant, pas de choc à la tête. Elle marche normalement ce matin.',
      'Merci. Pouvez-vous vérifier la tension couchée puis debout ?',
      'Couchée 12/7, debout 10/6, avec un léger vertige.',
      'Je réduis le comprimé du soir dès aujourd’hui et je passe demain.',
    ],
  },
  {
    sujet: 'Planning des tournées',
    sansPatient: true,
    repliques: [
      'Qui peut prendre la tournée des Tisons samedi ?',
      'Moi, si quelqu’un me remplace le dimanche matin.',
      'Je prends le dimanche.',
      'Marché conclu, je mets le tableau à jour.',
    ],
  },
  {
    sujet: 'Séances de rééducation',
    repliques: [
      'Dixième séance aujourd’hui : la flexion atteint 110 degrés.',
      'Beau progrès ! La douleur à l’effort ?',
      'Présente dans les escaliers seulement, cotée à 2 sur 10.',
      'On continue deux fois par semaine jusqu’à la fin du mois, puis exercices à la maison.',
    ],
  },
  {
    sujet: 'Prise de sang de contrôle',
    repliques: [
      'INR à 2,6 ce matin, dans la cible.',
      'Même dose alors. Prochain contrôle dans trois semaines.',
      'Noté dans le carnet.',
    ],
  },
  {
    sujet: 'Réunion pluridisciplinaire',
    sansPatient: true,
    repliques: [
      'La réunion de mardi commence à 13 h, salle de la Grande-Louche.',
      'J’apporte le café.',
      'Peut-on parler du nouveau protocole de pansement ?',
      'Bonne idée, je l’ajoute à l’ordre du jour.',
      'Je serai en retard de dix minutes, commencez sans moi.',
    ],
  },
  {
    sujet: 'Appareil auditif',
    repliques: [
      'Il entend mal depuis hier, malgré son appareil auditif.',
      'Les piles ont-elles été changées ?',
      'Oui, et il entend de nouveau la sonnette.',
    ],
  },
  {
    sujet: 'Vaccination',
    repliques: [
      'Le rappel est à faire avant l’hiver. Passez-vous cette semaine ?',
      'Jeudi vers 11 h. Le vaccin est-il déjà à la maison ?',
      'La pharmacie le livre mercredi, au frais.',
      'Entendu.',
    ],
  },
];

export const EXPERTISES: Causerie[] = [
  {
    sujet: 'Avis sur une lésion cutanée',
    repliques: [
      'Bonjour, merci de votre avis sur cette tache du bras, stable depuis un an, bords réguliers.',
      'Bonjour, l’aspect est rassurant. Avez-vous une photo prise de plus près ?',
      'La voici, avec une règle.',
      'Merci. Simple surveillance, nouvelle photo dans six mois.',
    ],
  },
];

/**
 * The side that asks for help speaks first and last. This holds with two members; with three,
 * index 2 % 3 would give the closing line to the third member instead of the one who asked.
 */
export const APPUIS: Causerie[] = [
  {
    sujet: 'Aide au maintien à domicile',
    repliques: [
      'Nous cherchons une solution pour les repas du soir et la toilette du week-end.',
      'Bonjour, nous pouvons venir évaluer la situation mercredi.',
      'Parfait, la famille sera présente.',
    ],
  },
];

/** Conversations that the patient begins. */
export const ECHANGES_PATIENT: Causerie[] = [
  {
    sujet: 'Questions après la visite',
    repliques: [
      'Bonjour docteur, dois-je prendre le comprimé avant ou après le repas ?',
      'Bonjour, après le repas, avec un grand verre d’eau.',
      'Merci, c’est plus clair !',
    ],
  },
  {
    sujet: 'Carnet de tension',
    repliques: [
      'Voici mes tensions de la semaine : 13/8, 12/7, 13/7.',
      'Merci, c’est très bien. Continuez ainsi et reparlons-en dans un mois.',
    ],
  },
];

/**
 * Unlike a `Causerie`, this is a single text without turns. Its body is markup, so a literal
 * ampersand or angle bracket in it has to be written as an entity.
 */
export interface Mail {
  sujet: string;
  /** The text, in HTML as mail programs write it. */
  corps: string;
}

/**
 * Adds the closing formula as a paragraph of its own. Nothing is wrapped or closed here, so the
 * text passed in must already have closed its own tags, or the formula would end up inside them.
 */
const signe = (texte: string) => `${texte}<p>Bien cordialement,</p>`;

/**
 * The bodies differ in the markup that a reader of mail has to handle: bold text and a list in the
 * first, a link in the second, plain paragraphs in the third. The first also speaks of an enclosed
 * file, for which `Mail` has no field, so the file has to come from whoever sends the text.
 */
export const MAILS: Mail[] = [
  {
    sujet: 'Transmission du dossier de soins',
    corps: signe(
      '<p>Bonjour,</p><p>Veuillez trouver ci-joint le <b>dossier de soins</b> demandé. Les points à surveiller :</p><ul><li>le poids, une fois par semaine ;</li><li>la tension, matin et soir.</li></ul>',
    ),
  },
  {
    sujet: 'Horaires du secrétariat',
    corps: signe(
      '<p>Bonjour,</p><p>Le secrétariat sera fermé vendredi après-midi. En cas de besoin, notre <a href="https://clinique.region.example/horaires">page des horaires</a> donne le numéro de garde.</p>',
    ),
  },
  {
    sujet: 'Demande de précisions',
    corps: signe('<p>Bonjour,</p><p>Pourriez-vous nous confirmer la date de la dernière vaccination ?</p>'),
  },
];

/**
 * These bodies don't pass through `signe`, so the text has to bring its own ending, here a
 * paragraph of thanks.
 */
export const MAILS_PATIENT: Mail[] = [
  {
    sujet: 'Mon rendez-vous de mardi',
    corps: '<p>Bonjour,</p><p>Je serai bien présent mardi. Faut-il venir à jeun ?</p><p>Merci d’avance.</p>',
  },
];

/**
 * Announcements rather than letters: they neither greet the reader nor end with the formula of
 * `signe`. One has two paragraphs with bold lot names, the other a single plain paragraph.
 */
export const ALERTES_DGS: Mail[] = [
  {
    sujet: 'Message urgent : rappel de lots',
    corps:
      '<p>Les lots <b>GRELOT-12</b> et <b>GRELOT-13</b> de compresses stériles sont rappelés par précaution.</p><p>Ne les utilisez plus et rapportez-les à la pharmacie.</p>',
  },
  {
    sujet: 'Message urgent : vague de chaleur',
    corps: '<p>De fortes chaleurs sont attendues. Prenez des nouvelles de vos patients fragiles et isolés.</p>',
  },
];
