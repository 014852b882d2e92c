import { aDetail, aMessage } from '@/testing/records';
import { canDelete, findMentions, listNames } from './echange.rules';

const NOW = Date.parse('2024-06-20T11:00:00Z');
const MEMBRES = [{ idTechPs: 7 }, { idTechPs: 8 }, { idTechPs: 20 }];

test.each([
  ['one’s own, an hour old', 7, '10:00', 60, MEMBRES, true],
  ['one’s own, older', 7, '09:59', 60, MEMBRES, false],
  ['one’s own, of any age where there is no limit', 7, '01:00', 0, MEMBRES, true],
  ['one’s own, under an identifier written as a text', '7', '10:30', 60, MEMBRES, true],
  ['a colleague’s who delegated his account', 8, '10:30', 60, MEMBRES, true],
  ['the same once he has left', 8, '10:30', 60, [{ idTechPs: 7 }], false],
  ['somebody else’s', 20, '10:30', 60, MEMBRES, false],
])('a message may be deleted or not: %s', (_, idTechPs, hour, minutes, listeDestinataires, isAllowed) => {
  const echange = aMessage(1, { auteur: { idTechPs }, dateHeure: `2024-06-20T${hour}:00Z` });
  const deletion = { accounts: ['7', 8], minutes, now: NOW };
  expect(canDelete(echange, aDetail(1, { listeDestinataires }), deletion)).toBe(isAllowed);
});

test('somebody who was mentioned and has left is a former member, not a number', () => {
  const commentaire = '@tagps_4000001 a fait la 1re injection, @tagps_20 la suivante.';
  const former = { idTechPs: '4000001', nom: 'un ancien membre' };
  expect(findMentions(commentaire, [{ idTechPs: 20, libelle: 'Dr Tisane' }])).toEqual([
    { idTechPs: 20, nom: 'Dr Tisane' },
    former,
  ]);
  expect(listNames(aMessage(2, { replyToEchange: { id: 1, commentaire } }), MEMBRES).at(-1)).toEqual(former);
});
