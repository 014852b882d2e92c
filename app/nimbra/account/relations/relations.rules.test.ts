import { isReferentAmong, orderByDelegationState } from './relations.rules';

const relation = (TargetUserFullName: string | undefined, dossier = 0, discussion = 0, EstFavori = false) => ({
  UserIdSource: 1,
  UserIdTarget: 2,
  TargetUserFullName,
  EstFavori,
  DossierDelegationState: dossier,
  DiscussionDelegationState: discussion,
});

test('requests come first, whatever the stars, then favourites, then names', () => {
  const ordered = [
    relation('Zoé', 2, 2),
    relation('Abel', 2, 1),
    relation('Yves', 2, 0, true),
    relation('Ada', 0, 2),
    relation('Rose', 1, 1, true),
    relation(undefined),
    relation('Éloi'),
    relation('Firmin'),
  ];
  expect(orderByDelegationState([...ordered].reverse())).toEqual(ordered);
});

test('the first relation that targets the professional says whether he is the referent', () => {
  const to = (UserIdTarget: number, EstGestionnaire: boolean) => ({ UserIdSource: 1, UserIdTarget, EstGestionnaire });
  expect(isReferentAmong([to(8, false), to(7, true)], '7')).toBe(true);
  expect(isReferentAmong([to(7, false), to(7, true), to(8, true)], '7')).toBe(false);
});
