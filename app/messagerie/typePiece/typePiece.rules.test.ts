import { buildTypesPiecesTree } from '@/annuaire/nomenclature/nomenclature.rules';
import { filterNodes, labelOf } from './typePiece.rules';

const tree = buildTypesPiecesTree(
  [
    { id: 1, libelle: 'Résultats' },
    { id: 2, libelle: 'Courriers' },
  ],
  [
    { id: 1, idCategorie: 2, nom: 'Lettre' },
    { id: 3, idCategorie: 1, nom: 'Résultat d’imagerie' },
    { id: 4, idCategorie: 1, idPere: 3, nom: 'Échographie' },
  ],
  [{ id: 1, nom: 'Lettre' }],
);

test.each([
  ['', ['Derniers types utilisés', 'Résultats', 'Courriers']],
  ['RESULT', ['Résultats']],
  ['echo', ['Échographie']],
  ['lèttre', ['Lettre']],
  ['ordonnance', []],
])('the filter "%s" finds %j', (text, labels) => expect(filterNodes(tree, text).map(labelOf)).toEqual(labels));
