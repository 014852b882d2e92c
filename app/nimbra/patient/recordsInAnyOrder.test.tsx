import { act, fireEvent, screen } from '@testing-library/react-native';

import { NavigationService } from '@/core/navigation/NavigationService';
import { setActionSheetParams } from '@/core/store/eventSlice';
import { setMainTab } from '@/core/store/globalStatusSlice';
import { setUserAgirAuNomDe } from '@/core/store/userConnectionInfosSlice';
import { backEnd, NO_NETWORK, type Received, Refusal } from '@/testing/backEnd';
import { createChance, seedsOfWalk } from '@/testing/chance';
import { renderNavigator } from '@/testing/renderNavigator';
import { settle, startConnected } from '@/testing/startStore';
import { openPatientRecord } from './patientVisit';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

// A random walk: records are opened and left, notes and themes are sent in them, and the account acted for changes,
// while answers come late, are refused or get lost.

const STEPS = 25;
const PATIENTS = [1, 2];
const ACCOUNTS = [7, 8];
const RIGHTS = {
  CanSeePatientActu: true,
  CanSeePatientDocument: true,
  CanSeePatientTask: true,
  CanSeePatientHospitalization: true,
};

/** What the user may do on each screen. */
const CHOICES: Record<string, string[]> = {
  PatientsList: ['open', 'open', 'open', 'changeAccount'],
  DetailPatient: ['writeNote', 'writeNote', 'chooseTheme', 'chooseTheme', 'open', 'changeAccount', 'back'],
  AddNote: ['send', 'send', 'send', 'open', 'changeAccount', 'back', 'confirm'],
  AddMedicalTheme: ['send', 'send', 'confirm', 'confirm', 'open', 'changeAccount', 'back'],
};

/** Marks whatever belongs to a patient, as one account sees it. */
const mark = (patient: unknown, account: unknown) => `patient ${patient} for ${account}`;
const findMarks = (data: unknown) => new Set(JSON.stringify(data).match(/patient \d+ for \d+/g));

async function walk(seed: number): Promise<void> {
  const chance = createChance(seed);
  const store = startConnected();
  const log: string[] = [];
  const faults: string[] = [];
  let opened = '';

  const answer = ({ request, name, query, headers, body }: Received): unknown => {
    const { patientId = query.patientId, ...sent } = (body ?? {}) as Record<string, unknown>;
    const own = mark(patientId, headers['x-claims-iddelegant']);
    for (const other of findMarks(sent)) if (other !== own) faults.push(`${name} sends ${other} as ${own}`);
    if (!request.startsWith('GET')) return { Id: 1 };
    if (name === 'GetUserRightsOnPatient') return RIGHTS;
    if (!patientId) return [];
    const record = { Id: own, Label: own, Name: own, FullName: own, Content: own, Commentaire: own, CommentTitle: own };
    return name === 'GetPatientSearchByPatientId' ? { ...record, Id: Number(patientId) } : [record];
  };
  backEnd.answers[''] = async (received) => {
    await new Promise((resolve) => setTimeout(resolve, chance.among([0, 0, 300, 3000])));
    return chance.among([answer, answer, answer, answer, () => new Refusal(), () => NO_NETWORK])(received);
  };

  const run = async (work: () => unknown) => {
    await act(async () => void work());
    await act(() => settle(chance.among([0, 50, 1500])));
  };
  const steps: Record<string, () => unknown> = {
    open: () => {
      const Id = chance.among(PATIENTS);
      opened = mark(Id, store.getState().userConnectionInfos.idTechPsIdentifie);
      store.dispatch(openPatientRecord({ Id, FullName: opened }));
    },
    changeAccount: () => store.dispatch(setUserAgirAuNomDe(chance.among(ACCOUNTS))),
    back: NavigationService.back,
    writeNote: () => NavigationService.push({ name: 'AddNote', params: {} }),
    chooseTheme: () => NavigationService.push({ name: 'AddMedicalTheme' }),
    send: () => {
      const field = screen.queryByLabelText('Note personnalisée');
      if (field) fireEvent.changeText(field, opened);
      const [button] = field
        ? screen.queryAllByRole('button', { name: 'Valider' })
        : screen.queryAllByRole('button', { name: /^patient/ });
      if (button) fireEvent.press(button);
    },
    confirm: () => {
      const question = store.getState().event.actionSheetParams;
      store.dispatch(setActionSheetParams(null));
      question?.callback();
    },
  };

  store.dispatch(setMainTab('Patients'));
  renderNavigator(store);
  await run(() => undefined);
  for (let turn = 0; turn < STEPS; turn += 1) {
    const name = chance.among(CHOICES[NavigationService.getCurrentRoute()] ?? ['back']);
    await run(steps[name]);
    log.push(`${name}: ${NavigationService.getCurrentRoute()}, ${opened}`);
    // A screen that is just closing may still be seen.
    if (chance.next() < 0.5) continue;
    await act(() => settle(1000));
    const right = NavigationService.isOpen('DetailPatient') ? opened : undefined;
    const texts = screen
      .queryAllByText(/^patient/, { includeHiddenElements: true })
      .map(({ props }) => String(props.children));
    const shown = findMarks([texts, store.getState().patient]);
    for (const other of shown) if (other !== right) faults.push(`${other} is shown in ${right}`);
    if (faults.length > 0) break;
  }
  if (faults.length > 0) throw new Error([...faults, ...log].join('\n'));
}

test.each(seedsOfWalk(8))('walk %d: no patient’s data in another’s record, and nothing sent for another', walk);
