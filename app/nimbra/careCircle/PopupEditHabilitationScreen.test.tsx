import { act, fireEvent, screen } from '@testing-library/react-native';

import type { ScreenProps } from '@/core/navigation/routes';
import { setToggleFeatures } from '@/core/store/globalStatusSlice';
import { backEnd, HELD } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { DataService } from '../offline/DataService';
import { getPatientVisit, openPatientRecord } from '../patient/patientVisit';
import { PopupEditHabilitationScreen } from './PopupEditHabilitationScreen';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const TAPPED = { Id: 5, UserId: 30, Name: 'Dr Lys', IsHabilite: false, IsRejected: false, Roles: [] };
const [DEFAULT, OTHER] = [
  { Id: 1, Libelle: 'Médecin traitant' },
  { Id: 2, Libelle: 'Cardiologue' },
];

async function run(action: () => unknown) {
  await act(async () => void action());
  await act(() => settle());
}

/** Opens an entry that a colleague has changed, whose reading is slow. Gives the function that ends the reading. */
async function openSlowly() {
  const store = startConnected();
  store.dispatch(setToggleFeatures({ patientHabilitations_professionnelStructureRelation: true }));
  store.dispatch(openPatientRecord({ Id: 1 }));
  backEnd.answers = {
    HabilitationsForPatient: () => HELD,
    GetPatientHabilitationsForUser: () => [DEFAULT, OTHER],
    GetDefaultPatientRoleAssociationIdsByUserId: () => [DEFAULT.Id],
    GetProfessionnelHabilitationByUserId: () => ({
      Etablissements: [{ ExternalId: 'E2', Label: 'Clinique du Vallon' }],
    }),
  };
  const published: Record<string, () => unknown> = {};
  const navigation = {
    isFocused: () => true,
    goBack: () => undefined,
    setParams: (given: object) => void Object.assign(published, given),
  };
  const props = { navigation, route: { params: { habilitation: TAPPED, listHab: [TAPPED] } } };
  renderWithStore(
    <PopupEditHabilitationScreen {...(props as unknown as ScreenProps<'PopupEditHabilitation'>)} />,
    store,
  );
  await run(() => undefined);
  const read = (newest: object, ...others: object[]) =>
    run(() => backEnd.take('HabilitationsForPatient').answer([{ ...TAPPED, ...newest }, ...others]));
  return { store, read, save: () => run(() => published.sendData()) };
}

test.each([
  ['keeps the role that a colleague has given', [OTHER], [2]],
  ['gets the default role if nobody has given one', [], [1]],
])('an entry that was tapped without a role %s', async (_, Roles, roleIds) => {
  const { read, save } = await openSlowly();
  await read({ Roles });
  await save();
  await read({ Roles });
  expect(backEnd.received.at(-1)?.body).toMatchObject({ roleIds });
});

test('a role that a colleague has given to somebody else meanwhile is not given twice', async () => {
  const { store, read, save } = await openSlowly();
  await read({});
  await save();
  await read({}, { Id: 6, Roles: [DEFAULT] });
  expect(store.getState().event.toastErrorMessage).toMatch(/qu'un seul utilisateur .* Médecin traitant/);
  expect(backEnd.names()).not.toContain('PatchPatientUserHabilitation');
});

test('a refusal that a colleague records stays when the access is switched off at the same time', async () => {
  const { read, save } = await openSlowly();
  await read({ IsHabilite: true });
  await run(() => fireEvent(screen.getByLabelText('Habilité ?'), 'valueChange', false));
  await save();
  await read({ IsRejected: true });
  expect(backEnd.received.at(-1)?.body).toMatchObject({ isHabilite: false, isRejected: true });
});

test('a refusal that was lifted stays so when the access is switched on and off', async () => {
  const { read, save } = await openSlowly();
  await read({ IsRejected: true });
  const toggle = (label: RegExp, isOn: boolean) =>
    run(() => fireEvent(screen.getByLabelText(label), 'valueChange', isOn));
  await toggle(/^Refus du patient/, false);
  await toggle(/^Habilité/, true);
  await toggle(/^Habilité/, false);
  await save();
  await read({ IsRejected: true });
  expect(backEnd.received.at(-1)?.body).toMatchObject({ isHabilite: false, isRejected: false });
});

test('who takes his own access away leaves the record, which he can no longer read, and keeps no copy', async () => {
  const { read, save } = await openSlowly();
  const copies = new DataService();
  await copies.savePatientsToAsyncStorage(7, 7, [{ Id: 1 }]);
  const own = { UserId: 7, IsHabilite: true };
  await read(own);
  await run(() => fireEvent(screen.getByLabelText('Habilité ?'), 'valueChange', false));
  await save();
  expect(getPatientVisit()).not.toBeNull();
  await read(own);
  expect(getPatientVisit()).toBeNull();
  expect(await copies.readPatientsFromAsyncStorage(7)).toEqual([]);
});

test('an establishment that the professional has left stays in sight with its unit', async () => {
  const { read } = await openSlowly();
  await read({
    Etablissement: { ExternalId: 'E1', Label: 'Hôpital' },
    Unite: { ExternalId: 'U1', Label: 'Gériatrie' },
  });
  const texts = ['Établissement, Hôpital', 'Unité, Gériatrie'].map((name) => {
    const { items, selected } = screen.getByLabelText(name).props as { items: { label: string }[]; selected: number };
    return items[selected].label;
  });
  expect(texts).toEqual(['Hôpital', 'Gériatrie']);
});
