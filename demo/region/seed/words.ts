// Nobody and no place is called so.

export const PRENOMS_FEMININS = [
  ...['Apolline', 'Bérénice', 'Clothilde', 'Cunégonde', 'Dorothée', 'Ernestine', 'Eulalie', 'Eugénie', 'Gervaise'],
  ...['Hermine', 'Hortense', 'Isaure', 'Léontine', 'Léopoldine', 'Mahaut', 'Oriane', 'Pétronille', 'Philomène'],
  ...['Séraphine', 'Sidonie', 'Sixtine', 'Théodora', 'Ursule', 'Valpurge', 'Zélie', 'Zénobie'],
];

export const PRENOMS_MASCULINS = [
  ...['Achille', 'Amédée', 'Anselme', 'Aristide', 'Balthazar', 'Barnabé', 'Célestin', 'Cyprien', 'Evariste'],
  ...['Firmin', 'Fulbert', 'Gaspard', 'Gédéon', 'Hippolyte', 'Isidore', 'Léandre', 'Melchior', 'Nestor'],
  ...['Octave', 'Odilon', 'Onésime', 'Philibert', 'Polycarpe', 'Sosthène', 'Théophraste', 'Zéphyrin'],
];

export const DEBUTS_DE_NOM = [
  ...['Croque', 'Tourne', 'Verse', 'Souffle', 'Trotte', 'Brosse', 'Cueille', 'Compte', 'Berce', 'Chauffe'],
  ...['Sonne', 'Plie', 'Mire', 'Range', 'Grelotte', 'Ficelle', 'Chatouille', 'Arrose', 'Peigne', 'Dégivre'],
];

export const FINS_DE_NOM = [
  ...['lune', 'pluie', 'nuage', 'givre', 'mousse', 'noisette', 'brindille', 'comète', 'parapluie', 'citrouille'],
  ...['tisane', 'lanterne', 'moustache', 'girouette', 'marmite', 'pantoufle', 'luciole', 'grenouille', 'biscotte'],
  ...['chaussette', 'édredon'],
];

export const DEBUTS_DE_VILLE = [
  ...['Valbrume', 'Montpompon', 'Brouillamini', 'Clairtisane', 'Pontgrelot', 'Vieux-Cumulus', 'Bourg-Galoche'],
  ...['Sourdoreille', 'Fontmoufle', 'Hautebise', 'Tire-Nuage', 'Roquepaille', 'Mornebulle', 'Chantebrume'],
];

export const FINS_DE_VILLE = [
  '',
  '-les-Tisons',
  '-sur-Virgule',
  '-le-Dodu',
  "-l'Édredon",
  '-en-Zigzag',
  '-la-Bouillotte',
];

export const VOIES = [
  ...['rue des Trois-Parapluies', 'allée du Hérisson-Qui-Dort', 'place de la Grande-Louche', 'chemin des Bouillottes'],
  ...['avenue du Général-Moufle', 'impasse de la Virgule', 'quai des Nénuphars-Carrés', 'boulevard de la Petite-Laine'],
];

export const NOMS_D_ETABLISSEMENT = [
  ...['du Grand-Édredon', 'des Trois-Bouillottes', 'de la Moufle-Rouge', 'du Vieux-Grelot', 'de la Lune-Cornue'],
  ...['du Hérisson-Bleu', 'des Nénuphars-Carrés', 'de la Grande-Louche', 'du Nuage-Assis', 'de la Petite-Laine'],
];
