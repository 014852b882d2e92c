// Invented names: nobody and no place is called so.

export const PRENOMS_FEMININS = [
  ...['Ada', 'Adèle', 'Alix', 'Aude', 'Cléo', 'Diane', 'Edmée', 'Elsa', 'Flore'],
  ...['Inès', 'Irma', 'Isaure', 'Léonie', 'Lise', 'Mahaut', 'Maud', 'Nine', 'Odile'],
  ...['Olga', 'Oriane', 'Rose', 'Théa', 'Ursule', 'Yse', 'Zélie', 'Zoé'],
];

export const PRENOMS_MASCULINS = [
  ...['Abel', 'Aimé', 'Albin', 'Amédée', 'Basile', 'Côme', 'Edgar', 'Éloi', 'Firmin'],
  ...['Gabin', 'Gédéon', 'Hugo', 'Igor', 'Jules', 'Léon', 'Loïc', 'Marin', 'Nestor'],
  ...['Noam', 'Octave', 'Odilon', 'Omer', 'Oscar', 'Paco', 'Rémi', 'Yves'],
];

export const DEBUTS_DE_NOM = [
  ...['Cro', 'Tour', 'Ver', 'Sou', 'Tro', 'Bro', 'Cuy', 'Com', 'Ber'],
  ...['Cha', 'Son', 'Pli', 'Mir', 'Ran', 'Gre', 'Fi', 'Zou', 'Ar'],
  ...['Pei', 'Dé'],
];

export const FINS_DE_NOM = [
  ...['lune', 'pluie', 'nuve', 'givre', 'mouf', 'noiz', 'brin', 'bise', 'bul'],
  ...['trel', 'tisol', 'lanz', 'vrix', 'giro', 'marm', 'touf', 'luz', 'grel'],
  ...['bisc', 'zette', 'dron'],
];

/**
 * `createLieux` makes one town per entry and derives its codes from the index: Valbrume, at 0,
 * gets 00100 and 00110. Inserting an entry shifts the codes of those after it, and more than 90
 * entries would make postal codes of six digits.
 */
export const DEBUTS_DE_VILLE = [
  ...['Valbrume', 'Montpompon', 'Brouillamini', 'Clairtisane', 'Pontgrelot', 'Vieux-Cumulus', 'Bourg-Galoche'],
  ...['Sourdoreille', 'Fontmoufle', 'Hautebise', 'Tire-Nuage', 'Roquepaille', 'Mornebulle', 'Chantebrume'],
];

/**
 * The hyphen belongs to the ending, because `createLieux` joins both parts with nothing in
 * between.
 */
export const FINS_DE_VILLE = [
  '',
  '-les-Tisons',
  '-sur-Virgule',
  '-le-Dodu',
  "-l'Édredon",
  '-en-Zigzag',
  '-la-Bouillotte',
];

/**
 * `createAdresse` puts a number from 1 to 99 before these, hence the lower case at the start.
 */
export const VOIES = [
  ...['rue des Trois-Parapluies', 'allée du Hérisson-Qui-Dort', 'place de la Grande-Louche', 'chemin des Bouillottes'],
  ...['avenue du Général-Moufle', 'impasse de la Virgule', 'quai des Nénuphars-Carrés', 'boulevard de la Petite-Laine'],
];

/**
 * These follow words such as Hôpital or Clinique after a space, so each entry brings its own
 * article.
 */
export const NOMS_D_ETABLISSEMENT = [
  ...['du Grand-Édredon', 'des Trois-Bouillottes', 'de la Moufle-Rouge', 'du Vieux-Grelot', 'de la Lune-Cornue'],
  ...['du Hérisson-Bleu', 'des Nénuphars-Carrés', 'de la Grande-Louche', 'du Nuage-Assis', 'de la Petite-Laine'],
];
