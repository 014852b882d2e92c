/*
 * Runs the whole picker against a simulated back end and a real navigation stack. `show` prepares
 * the answers, starts the workflow and renders; `press` acts on a label and waits for the effects;
 * `chips` reads the recipients back from the screen. The tests find elements by their
 * accessibility labels, so changing such a label in a component breaks them.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';

import type { WorkflowType } from '@/core/workflowTypes';
import { workflowStarted } from '@/messagerie/workflow/workflowSlice';
import { backEnd, Refusal } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import * as entryView from '../entry/VueProfessionnelAndService';
import type { PsSuggestion } from '../lists/listes.rules';
import { RecipientPicker } from './RecipientPicker';

// Jest lifts this call above the imports, so the factory loads its module itself instead of using
// an imported name.
jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const Stack = createStackNavigator();
const person = (nom: string, fields = {}) => ({ idTechPS: nom, nom, ...fields });
/**
 * Four people are one more than a folded section shows. The group shares Brume with them, while
 * Épice exists only as a member.
 */
const FAVORIS = {
  personnePhysiqueSuggestions: [
    person('Ambre', { teleExpert: true, detailTeleExpertise: 'Sous trois jours' }),
    ...['Brume', 'Cumin', 'Dune'].map((nom) => person(nom)),
  ],
  serviceSuggestions: [],
  groupeSuggestions: [
    {
      nom: 'Tournée',
      membresPP: [
        { id: 'Brume', nom: 'Brume' },
        { id: 'Épice', nom: 'Épice' },
      ],
    },
  ],
};

/**
 * Stands in for the screen that holds the recipients. Removal compares by identity, so the picker
 * has to hand back the very object it received in `selectedPS`. The updater form keeps every
 * addition when several arrive in one press.
 */
function Host({ type }: { type: WorkflowType }) {
  const [chosen, setChosen] = useState<PsSuggestion[]>([]);
  return (
    <RecipientPicker
      workflowCurrentName={type}
      selectedPS={chosen}
      isPatientSelected={false}
      isCreation
      addDestinataire={(ps) => setChosen((before) => [...before, ps])}
      removeDestinataire={(ps) => setChosen((before) => before.filter((one) => one !== ps))}
      onValidate={jest.fn()}
    />
  );
}

async function show(type: WorkflowType, favoris: unknown = FAVORIS) {
  const store = startConnected();
  // The answer is set before rendering, because the lists are requested as soon as the picker is
  // mounted.
  backEnd.answers.GetFavorisFromAnnuaire = () => favoris;
  store.dispatch(workflowStarted({ idTechPsConnecte: '7', features: null }, { type }));
  renderWithStore(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Picker">{() => <Host type={type} />}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
    store,
  );
  await act(() => settle());
}

async function press(label: string) {
  fireEvent.press(screen.getByLabelText(label));
  await act(() => settle());
}
/**
 * The lookahead leaves out labels that mention "favoris" after "Retirer", so that only the tags of
 * recipients are counted.
 */
const chips = () =>
  screen.queryAllByLabelText(/^Retirer (?!.*favoris)/).map(({ props }) => props.accessibilityLabel as string);

test('a tick draws its own row only; a group adds who is missing, then takes all away', async () => {
  const drawn = jest.spyOn(entryView, 'VueProfessionnelAndService');
  await show('create-conversation');
  // Forgets the first drawing of the list, so that the calls below come from the tick alone.
  drawn.mockClear();
  await press('Sélectionner Brume');
  expect(drawn.mock.calls.map(([{ ps }]) => ps.nom)).toEqual(['Brume']);

  // Brume is already chosen, so only Épice is added. The group is then complete, and the next
  // press on its name removes both.
  await press('Sélectionner Tournée');
  expect(chips()).toEqual(['Retirer Brume', 'Retirer Épice']);
  await press('Tournée');
  expect(chips()).toEqual([]);
});

test('a long section is folded to three rows', async () => {
  await show('create-conversation');
  expect(screen.queryByText('Dune')).toBeNull();
  await press('Voir plus de résultats (professionnels)');
  screen.getByText('Dune');
});

test('favourites that failed can be asked for again', async () => {
  await show('create-conversation', new Refusal(500));
  // The refusal is replaced before the retry, so the second request succeeds.
  backEnd.answers.GetFavorisFromAnnuaire = () => FAVORIS;
  await press('Réessayer');
  screen.getByText('Ambre');
});

test('a tele-expertise lists experts, who are not ticked but unfolded', async () => {
  await show('create-teleexpertise');
  expect(backEnd.received.find(({ name }) => name === 'GetFavorisFromAnnuaire')?.body).toMatchObject({
    Filter: 'Expert',
  });
  for (const label of ['VALIDER', 'Sélectionner Ambre', 'Tournée']) expect(screen.queryByLabelText(label)).toBeNull();
  expect(screen.queryByText('SERVICES')).toBeNull();
  await press('Ambre');
  screen.getByText('"Sous trois jours"');
});

test('a secure mail has one list, without stars or profession, in which each address is a recipient of its own', async () => {
  await show('create-mss');
  const lea = { idTechPs: '3', nomNaissance: 'Ambre', prenom: 'Léa' };
  backEnd.answers.GetListFindPsMssByCriteria = () =>
    ['lea@cabinet.example', 'lea@hopital.example'].map((emailMSS) => ({ ...lea, emailMSS }));
  fireEvent.changeText(screen.getByLabelText('Nom, prénom, email'), 'ambre');
  await press('Rechercher');
  // Both results carry the same id and name and differ only in their address. Ticking the second
  // must leave the first unticked, which an identity based on the id alone would not do.
  fireEvent.press(screen.getAllByLabelText('Sélectionner Léa AMBRE')[1]);
  expect(screen.getAllByRole('checkbox', { checked: true })).toHaveLength(1);
  for (const label of ['Favoris', /favoris$/, 'Profession, spécialité'])
    expect(screen.queryByLabelText(label)).toBeNull();
});
