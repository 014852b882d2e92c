import { formatResponse, getFirstChild } from './formatResponse';

test.each([
  ['texts of booleans', { 'a:Actif': 'true', Sourd: 'false', Nom: 'vrai' }, { Actif: true, Sourd: false, Nom: 'vrai' }],
  ['attributes', { '@xmlns': 'urn:x', 'b:Nom': 'x' }, { Nom: 'x' }],
  ['what is marked as nothing', { Patient: { '@i:nil': 'true', Nom: 'x' } }, { Patient: null }],
  ['a list of one', { 'a:GetListResult': { 'a:Ps': { 'b:Id': 1 }, '@n': '1' } }, { GetListResult: [{ Id: 1 }] }],
  [
    'a list of several',
    { GetAllResult: { Ps: [{ 'b:Id': 1 }, { 'b:Id': 2 }] } },
    { GetAllResult: [{ Id: 1 }, { Id: 2 }] },
  ],
  [
    'a list without its wrapping',
    { ListePs: [{ Id: { Val: 1 } }, { Id: { Val: 2 } }] },
    { ListePs: [{ Id: { Val: 1 } }, { Id: { Val: 2 } }] },
  ],
  ['an empty list', { Widgets: null, Liens: {} }, { Widgets: [], Liens: [] }],
  ['a wrapped list under any name', { Ps: { Item: [1, 2] } }, { Ps: [1, 2] }],
])('formats %s', (_, value, expected) => {
  expect(formatResponse(value)).toEqual(expected);
});

test.each([
  [{ Result: { Id: 1 } }, { Id: 1 }],
  [{ Result: [1] }, [1]],
  [{ Result: null }, null],
  [
    { Id: 1, Ps: {} },
    { Id: 1, Ps: {} },
  ],
  [
    { '@x': {}, Ps: 1 },
    { '@x': {}, Ps: 1 },
  ],
  ['texte', 'texte'],
  [{}, undefined],
  ['', undefined],
  [5, undefined],
])('the first child of %j', (value, expected) => {
  expect(getFirstChild(value)).toEqual(expected);
});
