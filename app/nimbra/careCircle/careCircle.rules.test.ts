import { COLORS } from '@/core/config/colors';
import { startStore } from '@/testing/startStore';
import type { Habilitation } from '../services/HabilitationService.types';
import { holdsProfessionnel, moveTo, NO_WORKPLACE, refuseTakenRoles, withoutEntry } from './circle.rules';
import { findMistakes, type PersonForm, toFreePerson, toPersonForm } from './freePerson.rules';
import {
  type Marks,
  NO_MARKS,
  onSelectAddOption,
  onSelectAllAdd,
  onSelectAllHabilitate,
  onSelectHabilitateOption,
} from './groupMarks.rules';
import { getBadgeColor, getMemberKind } from './memberKind';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

beforeEach(() => void startStore());

const user = (fields: object) => ({ Id: 1, FullName: 'Dr Brume', ...fields });

test.each<[Omit<Habilitation, 'Id'>, string | undefined, string]>([
  [{ Type: 1 }, 'user-slash', 'grey'],
  [{ Type: 1, User: user({ Enabled: true }), IsHabilite: true }, 'user-times', '#4dbd74'],
  [{ Type: 1, User: user({ Enabled: true, HasBeenConnectedOnce: true }) }, 'user-clock', 'grey'],
  [{ Type: 2, FreeUser: { IsRORNotified: true }, IsRejected: true }, 'user-cog', COLORS.DANGER_COLOR],
  [{ Type: 3, IsHabilite: true, IsExpired: true }, 'users', COLORS.DANGER_COLOR],
  [{}, 'hospital', 'grey'],
  [{ Type: 9 }, undefined, 'grey'],
])('the badge of %j is %s on %s', (fields, icon, color) => {
  const entry = { Id: 1, ...fields };
  expect([getMemberKind(entry).icon, getBadgeColor(entry)]).toEqual([icon, color]);
});

test.each([
  [{ FunctionalId: 'QORB:81' }, { User: user({ FunctionalId: '81' }) }, true],
  [{ FunctionalId: '81' }, { User: user({ FunctionalId: 'QORB:81' }) }, true],
  [{ FunctionalId: '81' }, { User: user({ FunctionalId: '82' }) }, false],
  [{}, {}, false],
  [{ ExternalUserId: 'u', ExternalId: '81' }, { ExternalUserId: '81' }, true],
  [{ ExternalUserId: 'u' }, {}, false],
])('the hit %j against the entry %j: %s', (hit, entry, isHeld) => {
  expect(holdsProfessionnel([{ Id: 1, ...entry }], hit)).toBe(isHeld);
});

test('a role is taken by another entry, never by the one that is edited', () => {
  const [own, theirs] = [1, 2].map((Id) => ({ Id, Libelle: `Rôle ${Id}` }));
  const circle = [{ Id: 10, Roles: [own] }, { Id: 11, Roles: [theirs] }, { Id: 12 }];
  const others = withoutEntry(circle, circle[0]);
  expect(refuseTakenRoles([own, theirs], [], others)).toMatch(/avec le rôle Rôle 2$/);
  expect(refuseTakenRoles([theirs], [theirs], others)).toBeUndefined();
});

test('another establishment keeps only the unit and the function that it offers', () => {
  const post = { Unite: { ExternalId: 'U1' }, Fonction: 'Titulaire' };
  expect(moveTo(post, { Unites: [post.Unite] })).toMatchObject({ Unite: post.Unite, Fonction: '' });
  expect(moveTo(post, { Fonctions: ['Titulaire'] })).toMatchObject({ Unite: NO_WORKPLACE, Fonction: 'Titulaire' });
  expect(moveTo(post, undefined)).toMatchObject({ Etablissement: NO_WORKPLACE, Unite: NO_WORKPLACE, Fonction: '' });
});

describe('the marks on a group', () => {
  const add = (id: number) => (marks: Marks) => onSelectAddOption(marks, id);
  const habilitate = (id: number) => (marks: Marks) => onSelectHabilitateOption(marks, id);
  const addAll = (marks: Marks) => onSelectAllAdd(marks, [1, 2]);

  test.each([
    ['nobody is habilitated without being added', [habilitate(1)], [], []],
    ['unticking takes both marks', [add(1), habilitate(1), add(1)], [], []],
    ['"Habiliter tous" means those who are added', [add(2), onSelectAllHabilitate], [2], [2]],
    ['"Ajouter tous" habilitates nobody', [add(2), onSelectAllHabilitate, addAll], [1, 2], [2]],
    ['"Ajouter tous" turned off clears all', [addAll, onSelectAllHabilitate, addAll], [], []],
  ])('%s', (_, steps, added, habilitated) => {
    expect(steps.reduce((marks, step) => step(marks), NO_MARKS)).toMatchObject({ added, habilitated });
  });
});

describe('a free person', () => {
  const named = { FirstName: 'Berthe', LastName: 'Tilleul' };

  test.each<[Partial<PersonForm>, string[], string[]]>([
    [{}, [], ['FirstName', 'LastName']],
    [{ ...named, LastName: ' ' }, ['LastName'], ['LastName']],
    [{ ...named, IsProfessionnel: true }, [], []],
    [{ ...named, IsInformed: true }, [], []],
    [{ ...named, IsProfessionnel: true, IsInformed: true }, ['City', 'ProfessionId'], ['City', 'ProfessionId']],
    [{ ...named, IsProfessionnel: true, CanAccessPatientFile: true, City: 'Grelot', ProfessionId: -1 }, [], []],
    [{ ...named, Email: ' ' }, [], ['Email']],
    [{ ...named, Email: 'B@Courriel.Example', Phone: '0199001122' }, [], []],
    [{ ...named, Mobile: '06 39 98 00 42' }, ['Mobile'], ['Mobile']],
  ])('%j is wrong in %j while typing, in %j when saved', (fields, typing, saving) => {
    const form = { ...toPersonForm(), ...fields };
    expect([findMistakes(form, false), findMistakes(form, true)]).toEqual([typing, saving]);
  });

  test('needs no new phone number for another change, although the stored one has blanks', () => {
    const stored = toPersonForm({ Id: 4, FreeUser: { Id: 9, ...named, Phone: '01 99 00 00 42' } });
    expect(findMistakes({ ...stored, CanAccessPatientFile: false }, true, stored)).toEqual([]);
    expect(findMistakes({ ...stored, Phone: '01 99' }, true, stored)).toEqual(['Phone']);
  });

  test('is saved with his hidden fields, and without the state of his entry', () => {
    const entry = { Id: 4, IsHabilite: true, Description: 'Voisine', FreeUser: { Id: 9, ...named, Unit: 'B2' } };
    const saved = toFreePerson(toPersonForm(entry), entry);
    expect(saved).toMatchObject({ ...named, Unit: 'B2', Description: 'Voisine', FreeUser: { Id: 9 } });
    expect(saved).toMatchObject({ ProfessionId: null, Email: null, Phone: '', Roles: [] });
    expect(saved).not.toHaveProperty('IsHabilite');
  });
});
