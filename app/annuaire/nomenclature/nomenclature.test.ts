/** @jest-environment node */
import { backEnd, Refusal } from '@/testing/backEnd';
import { startConnected } from '@/testing/startStore';
import { NomenclatureService } from './NomenclatureService';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

interface Node {
  label: string;
  children?: Node[];
}
const outline = ({ label, children }: Node): unknown => (children ? [label, ...children.map(outline)] : label);

test('document types stand under their categories, after those that the account used lately', async () => {
  startConnected();
  backEnd.answers = {
    GetAllCategoriesPiece: () => [
      { id: 1, libelle: 'Courriers' },
      { id: 2, libelle: 'Images' },
    ],
    GetAllTypesPiece: () => [
      { id: 10, idCategorie: 1, nom: 'Lettre' },
      { id: 11, idPere: '10', idCategorie: 1, nom: 'Lettre de sortie' },
      { id: 12, idPere: 99, idCategorie: 2, nom: 'Photo' },
      { id: 13, idCategorie: 3, nom: 'Sans catégorie' },
    ],
    GetListeTypesPiecesRecents: ({ url }) => (url.endsWith('=12') ? [{ id: 12, nom: 'Photo' }] : null),
  };
  const categories = [
    ['Courriers', ['Lettre', ['Lettre de sortie']]],
    ['Images', 'Photo'],
  ];
  const own = await NomenclatureService.buildTreeCategorieAndTypesPieces('12');
  expect(own.map(outline)).toEqual([['Derniers types utilisés', 'Photo'], ...categories]);
  const others = await NomenclatureService.buildTreeCategorieAndTypesPieces('30');
  expect(others.map(outline)).toEqual(categories);

  await NomenclatureService.buildTreeCategorieAndTypesPieces('12');
  expect(backEnd.received).toHaveLength(4);
});

test('professions are read once, unless reading them failed', async () => {
  startConnected();
  backEnd.answers = {
    GetAllProfessions: () => new Refusal(500),
    GetAllSpecialites: () => [{ IdSpecialite: 5, IdProfession: '1', Nom: 'Cardiologie' }],
  };
  await expect(NomenclatureService.initProfessionsTree()).rejects.toMatchObject({ status: 500 });
  backEnd.answers.GetAllProfessions = () => [
    { IdProfession: 2, Nom: 'Clinique', EstMorale: true },
    { IdProfession: 1, Nom: 'Médecin', EstMorale: false },
    { IdProfession: 3, Nom: 'Inconnue' },
  ];
  const namesOf = async (morales?: boolean) =>
    (await NomenclatureService.initProfessionsTree(morales)).map(({ Nom }) => Nom);
  const physiques = ['Personnes physiques', 'Médecin', 'Cardiologie'];
  const morales = ['Personnes morales', 'Clinique'];
  expect(await namesOf()).toEqual([...physiques, ...morales]);
  expect(await namesOf(true)).toEqual(morales);
  expect(await namesOf(false)).toEqual(physiques);
  expect(backEnd.names()).toEqual(['GetAllProfessions', 'GetAllSpecialites', 'GetAllProfessions']);
});
