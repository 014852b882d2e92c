import { findPatient, openPatientList, patientLine } from '../../e2e/support/patients';
import { inTurns, report, timeTap } from './measure';
import { EDITION, goBack, pause, type Side, type Stage } from './stage';

const ROUNDS = 5;

/** The first line of the identity card. */
export const CARD = 'Nom naiss.';

const { nomUsuel } = findPatient('complet', EDITION);

export const firstPatient = ({ page }: Side) => patientLine(page, nomUsuel).first();

export async function run({ small, large }: Stage): Promise<void> {
  const { page, neighbour } = small;
  await small.restart();
  await openPatientList(page);
  // The card shows the patient of the tapped line, and waits for no request.
  const rows = [
    'Nom naiss.',
    'Nom utilisé',
    'Prénom naiss.',
    'Prénom(s)',
    'Prénom utilisé',
    'Naissance',
    'Lieu',
    'Sexe',
  ];
  const recording = { steps: [], rows: rows.map((label) => [label, nomUsuel]) };
  await neighbour.load();
  await neighbour.time('Entrer', { steps: [], rows: [['Prêt']] }, 'Prêt');

  const [app, bare] = await inTurns(ROUNDS, [
    async () => {
      await pause(page);
      const time = await timeTap(firstPatient(small), CARD);
      await goBack(page);
      return time;
    },
    async () => {
      await pause(neighbour.page);
      const time = await neighbour.time('Ouvrir', recording, CARD);
      await goBack(neighbour.page);
      return time;
    },
  ]);
  report('tap on a patient to the identity card', app, 'bare list', bare);

  const timeRows = (side: Side) => async () => {
    await side.restart();
    return timeTap(side.page.getByRole('tab', { name: /Dossiers/ }), 'né(e)');
  };
  const [many, few] = await inTurns(3, [timeRows(large), timeRows(small)]);
  report(`tap on the tab to the first of ${large.size.patients} patients`, many, `of ${small.size.patients}`, few);
}
