import AsyncStorage from '@react-native-async-storage/async-storage';
import {
  createNavigationContainerRef,
  NavigationContainer,
  type NavigationContainerRefWithCurrent,
  StackActions,
} from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { View } from 'react-native';

import type { ParamsOf } from '@/core/navigation/routes';
import { setInternetConnection } from '@/core/store/globalStatusSlice';
import { setUserAgirAuNomDe } from '@/core/store/userConnectionInfosSlice';
import { backEnd, HELD, NO_NETWORK } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { templates } from '@/treviaform';
import { readWaitingForms, saveToStorage } from '../offline/waitingForms';
import { patientOpened, setPatientHabilitations } from '../patient/patientSlice';
import { FormDisplayScreen } from './FormDisplayScreen';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const { field, formula, part, step, subPart, template } = templates;
const Stack = createStackNavigator();

let store: ReturnType<typeof startConnected>;
let container: NavigationContainerRefWithCurrent<ReactNavigation.RootParamList>;

const shownRoute = () => container.getCurrentRoute()?.name;
const header = () => container.getCurrentRoute()?.params as ParamsOf<'FormDisplay'>;

function aStep(colleagues = '', referent = '', reason = '') {
  const fields = [
    field('a', 'text', 'Motif', { value: reason }),
    field('b', 'text', 'Avis', { value: colleagues }),
    field('c', 'userPickerLdap', 'Référent', { value: referent }),
  ];
  const StepContents = [step(1, 'Un', template([part('Un', [subPart('', fields)])])), step(2, 'Deux', template([]))];
  return {
    Id: 3,
    PatientId: 5,
    CreatorId: 7,
    State: 'ENCOURS',
    ShareStatus: 'Partagé',
    SharingUsersIdList: [11, 12],
    AppStepType: { Id: 2, Mode: 'Workflow' },
    WorkflowInstance: { WofklowInstanceVersionId: 1, CurrentStepIndex: 1, StepContents },
  };
}
/** A form whose only field is computed when it is drawn. */
function aComputedStep(value = '') {
  const rule = { formula: formula('13 * 2'), calculateOnDisplay: 'yes', value };
  const content = template([part('Un', [subPart('', [field('score', 'formula', 'Score', rule)])])]);
  const form = aStep();
  return { ...form, WorkflowInstance: { ...form.WorkflowInstance, StepContents: [step(1, 'Un', content)] } };
}

const aMember = (Id: number, Name: string) => ({ Id: 100 + Id, UserId: Id, Name, User: { Id, FullName: Name } });

async function run(action: () => unknown = () => undefined) {
  await act(async () => void action());
  await act(() => settle());
  await act(() => settle());
}
const confirm = () => run(() => store.getState().event.actionSheetParams?.callback());
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Motif'), text);

function open(isGridview = false) {
  container = createNavigationContainerRef();
  renderWithStore(
    <NavigationContainer
      ref={container}
      initialState={{ routes: [{ name: 'DetailPatient' }, { name: 'FormDisplay' }] }}
    >
      <Stack.Navigator>
        <Stack.Screen name="DetailPatient" component={View} />
        <Stack.Screen
          name="FormDisplay"
          component={FormDisplayScreen as ComponentType}
          initialParams={{ form: { Id: 3 }, idPatient: '5', isGridview }}
        />
      </Stack.Navigator>
    </NavigationContainer>,
    store,
  );
  return run();
}

beforeEach(async () => {
  await AsyncStorage.clear();
  store = startConnected();
  backEnd.answers = {
    GetPatientStepWorkflow: () => aStep(),
    GetPatientStepWorkflowList: () => [{ ...aStep(), CurrentStepLabel: 'Pesée' }],
    GetUserRightsOnPatient: () => ({ CanEditPatientStepSharingStatus: true }),
    HabilitationsForPatient: ({ query }) => (query.patientId === '5' ? [aMember(11, 'Dr Tisane')] : []),
    UpdatePatientStep: () => HELD,
  };
});

test('the form of another patient than the open one is shared with his own circle, and keeps its answers', async () => {
  store.dispatch(patientOpened({ patient: { Id: 6, FullName: 'Autre' }, visitId: 1 }));
  store.dispatch(setPatientHabilitations([aMember(12, 'Dr Givre')]));
  await open();
  type('Un lit');
  expect(header().shareModeIcon).toBe('users');
  await run(header().openPopupShareMode);
  screen.getByText('Dr Tisane');
  screen.getByText('Professionnel inconnu');
  await run(() => fireEvent.press(screen.getByLabelText('Public')));
  await run(() => fireEvent.press(screen.getByLabelText('Sauvegarder')));

  expect(backEnd.received.at(-1)?.body).toEqual({
    patientStepId: 3,
    shareStatus: 'Public',
    sharingUsersIdList: [11, 12],
  });
  expect(header().shareModeIcon).toBe('globe-europe');
  expect(store.getState().patient.patientHabilitations).toMatchObject([{ UserId: 12 }]);
  // If the engine were built a second time, it would have lost the typed text.
  expect(screen.getByLabelText('Motif')).toHaveDisplayValue('Un lit');
});

test.each([
  ['that the platform leaves out', null],
  ['with somebody who has no account', [{ Id: 1, Name: 'Sa fille', FreeUser: { Id: 11 } }]],
])('a care circle %s closes no form, and gives no user a name', async (_, circle) => {
  backEnd.answers.HabilitationsForPatient = () => circle;
  await open();
  type('Un lit');
  await run(header().openPopupShareMode);
  expect(screen.getAllByText('Professionnel inconnu')).toHaveLength(2);
  expect(screen.getByLabelText('Motif')).toHaveDisplayValue('Un lit');
});

test('a private form is still offered as private after another mode was tapped', async () => {
  backEnd.answers.GetPatientStepWorkflow = () => ({ ...aStep(), ShareStatus: 'Privé' });
  await open();
  await run(header().openPopupShareMode);
  await run(() => fireEvent.press(screen.getByLabelText('Public')));
  await run(() => fireEvent.press(screen.getByLabelText('Privé')));
  expect(screen.getByLabelText('Privé')).toBeChecked();
});

test('a way of sharing that this version doesn’t know can be changed, and stays if it isn’t', async () => {
  backEnd.answers.GetPatientStepWorkflow = () => ({ ...aStep(), ShareStatus: 'Restreint' });
  await open();
  expect(header().shareModeIcon).toBe('globe-europe');
  await run(header().openPopupShareMode);
  await run(() => fireEvent.press(screen.getByLabelText('Sauvegarder')));
  expect(backEnd.received.at(-1)?.body).toMatchObject({ shareStatus: 'Restreint' });
});

test('a search for a professional is found again after a notification has covered the form', async () => {
  await open();
  await run(() => fireEvent.press(screen.getByLabelText(/^Référent : Rechercher/)));
  fireEvent.changeText(screen.getByLabelText('Saisir un nom'), 'Tisane');
  await run(() => container.dispatch(StackActions.push('DetailPatient')));
  expect(screen.queryByLabelText('Saisir un nom')).toBeNull();
  await run(() => container.goBack());
  expect(screen.getByLabelText('Saisir un nom')).toHaveDisplayValue('Tisane');
});

test('opening and folding a row of a grid keeps what was typed in it', async () => {
  await open(true);
  const toggle = () => run(() => fireEvent.press(screen.getByLabelText(/^Pesée/)));
  await toggle();
  type('64');
  await toggle();
  await toggle();
  expect(screen.getByLabelText('Motif')).toHaveDisplayValue('64');
});

test('saving one row of a grid keeps what was typed in the others, and the last save closes the grid', async () => {
  backEnd.answers.GetPatientStepWorkflowList = () =>
    [aStep(), aStep(), aComputedStep()].map((form, Id) => ({ ...form, Id, CurrentStepLabel: `Pesée ${Id}` }));
  await open(true);
  const save = async (row: number) => {
    await run(() => fireEvent.press(screen.getAllByText('Sauver', { includeHiddenElements: true })[row]));
    await confirm();
    await run(() => backEnd.take('UpdatePatientStep').answer({ WorkflowInstanceVersionId: 2 }));
    return (backEnd.received.findLast(({ name }) => name === 'UpdatePatientStep')?.body as { Data: string }).Data;
  };
  const fold = (row: number) => run(() => fireEvent.press(screen.getByLabelText(`Pesée ${row}, `)));
  await fold(0);
  type('64');
  await fold(0);
  await fold(1);
  type('62');
  expect(await save(1)).toContain('62');
  expect(shownRoute()).toBe('FormDisplay');
  expect(await save(0)).toContain('64');
  expect(shownRoute()).toBe('DetailPatient');
});

test('a row of a grid that is saved twice keeps what a colleague has answered before the first save', async () => {
  const aRow = (Id: number) => ({ ...aStep(), Id, CurrentStepLabel: `Pesée ${Id}` });
  backEnd.answers.GetPatientStepWorkflowList = () => [aRow(1), aRow(2)];
  await open(true);
  for (const row of [2, 1]) await run(() => fireEvent.press(screen.getByLabelText(`Pesée ${row}, `)));
  for (const motif of screen.getAllByLabelText('Motif')) fireEvent.changeText(motif, '64');
  const save = async () => {
    await run(() => fireEvent.press(screen.getAllByText('Sauver')[0]));
    await confirm();
  };

  let WofklowInstanceVersionId = 5;
  backEnd.answers.GetPatientStepWorkflow = () => {
    const { WorkflowInstance, ...newest } = aStep('Favorable');
    return { ...newest, WorkflowInstance: { ...WorkflowInstance, WofklowInstanceVersionId } };
  };
  await save();
  WofklowInstanceVersionId = 6;
  await run(() => backEnd.take('UpdatePatientStep').answer({ WorkflowInstanceVersionId: 6 }));
  expect(screen.getAllByLabelText('Avis')[0]).toHaveDisplayValue('Favorable');
  await save();
  const { WorkflowInstanceVersionId, Data } = backEnd.take('UpdatePatientStep').body as Record<string, string>;
  expect(WorkflowInstanceVersionId).toBe(6);
  expect(JSON.parse(Data)).toMatchObject({ fGen_a_st1: '64', fGen_b_st1: 'Favorable' });
});

test.each([
  ['ENCOURS', '26'],
  ['CLOTURE', '12'],
  ['ANNULE', '12'],
])('a form in the state %s shows its stored figure 12 as %s', async (State, shown) => {
  backEnd.answers.GetPatientStepWorkflow = () => ({ ...aComputedStep('12'), State });
  await open();
  expect(screen.getByLabelText('Score')).toHaveDisplayValue(shown);
});

test('a second tap while the next step is sent sends nothing', async () => {
  await open();
  for (const tap of [header().incrementStep, header().incrementStep, header().saveForm]) {
    await run(tap);
    await confirm();
  }
  expect(backEnd.names().filter((name) => name === 'UpdatePatientStep')).toHaveLength(1);
});

test('a form that lost the network waits on the device, and comes back over a colleague’s newer answers', async () => {
  await open();
  type('Un lit');
  await run(() => store.dispatch(setInternetConnection(false)));
  jest.mocked(AsyncStorage.setItem).mockRejectedValueOnce(new Error('The disk is full.'));
  await run(header().incrementStep);
  await confirm();
  expect(store.getState().event).toMatchObject({
    toastMessage: null,
    toastErrorMessage:
      'Le questionnaire n’a pas pu être enregistré sur votre appareil. Veuillez réessayer avant de quitter cet écran.',
  });
  await run(header().incrementStep);
  await confirm();
  screen.unmount();

  store.dispatch(setInternetConnection(true));
  backEnd.answers.GetPatientStepWorkflow = () => aStep('Favorable', '[{"id":11}]', 'Deux lits');
  await open();
  screen.getByText(/Un collègue a répondu autrement à « Motif »/);
  await run(header().incrementStep);
  await confirm();
  const update = backEnd.take('UpdatePatientStep');
  expect(JSON.parse((update.body as { Data: string }).Data)).toEqual({
    fGen_a_st1: 'Un lit',
    fGen_b_st1: 'Favorable',
    fGen_c_st1: '[{"id":11}]',
  });
  await run(() => update.answer({ WorkflowInstanceVersionId: 2 }));
  expect(await readWaitingForms(5)).toEqual([]);
});

test('answers sent with the last step don’t count as typed on the device when the network is lost right after', async () => {
  await open();
  type('Un lit');
  await run(header().incrementStep);
  await confirm();
  backEnd.answers.GetPatientStepWorkflow = () => NO_NETWORK;
  await run(() => backEnd.take('UpdatePatientStep').answer({ WorkflowInstanceVersionId: 2 }));
  await run(() => store.dispatch(setInternetConnection(false)));
  await run(header().saveForm);
  await confirm();
  screen.unmount();

  store.dispatch(setInternetConnection(true));
  backEnd.answers.GetPatientStepWorkflow = () => aStep('', '', 'Deux lits');
  await open();
  expect(screen.getByLabelText('Motif')).toHaveDisplayValue('Deux lits');
});

test('answers that wait in the name of another account are neither shown, sent nor dropped', async () => {
  await saveToStorage({ Id: 3, accountId: 7 }, { fGen_a_st1: 'Un lit' }, 5);
  store.dispatch(setUserAgirAuNomDe(8));
  await open();
  await run(header().incrementStep);
  await confirm();
  const update = backEnd.take('UpdatePatientStep');
  expect(JSON.stringify(update.body)).not.toContain('Un lit');
  await run(() => update.answer({ WorkflowInstanceVersionId: 2 }));
  expect(await readWaitingForms(5)).toHaveLength(1);
});

test('without network, a form of the platform that does not wait on the device is a load error', async () => {
  store.dispatch(setInternetConnection(false));
  await open();
  expect(screen.getByText(/Une erreur est survenue durant le chargement/)).toBeTruthy();
});
