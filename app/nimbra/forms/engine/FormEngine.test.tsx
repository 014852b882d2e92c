import { act, fireEvent, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Platform, Text } from 'react-native';
import { Provider } from 'react-redux';

import { logDevelopment } from '@/platform/log';
import { CLINICAL_TEXTS } from '@/testing/clinicalTexts';
import { renderWithStore } from '@/testing/renderWithStore';
import { FieldFormula, templates, type TreviaClientProps, type TreviaHandle } from '@/treviaform';
import { FormEngine } from './FormEngine';

const { choices, field, formula, part, singleStep, step, subPart, template } = templates;

function show(props: TreviaClientProps) {
  const ref = createRef<TreviaHandle>();
  const draw = (changes: TreviaClientProps = {}) => <FormEngine ref={ref} hasConnection {...props} {...changes} />;
  const { store } = renderWithStore(draw());
  return {
    handle: () => ref.current!,
    valueOf: (id: string) => ref.current!.getDataToSubmit()[`fGen_${id}_st1`],
    change: (changes: TreviaClientProps) => screen.rerender(<Provider store={store}>{draw(changes)}</Provider>),
  };
}

const press = (name: string | RegExp) => fireEvent.press(screen.getByLabelText(name));
const type = (name: string, text: string) => fireEvent.changeText(screen.getByLabelText(name), text);

/** Makes a service whose answers the test gives in any order. */
function held() {
  const calls: { resolve: (answer: unknown) => void; reject: (error: Error) => void }[] = [];
  return {
    service: () => new Promise((resolve, reject) => calls.push({ resolve, reject })),
    answer: (call: number, answer: unknown) => act(async () => calls[call].resolve(answer)),
    fail: (call: number) => act(async () => calls[call].reject(new Error('500'))),
  };
}

afterEach(() => jest.restoreAllMocks());

test('answers outlive folding, hiding and a redraw of the host, and stay out of the log', () => {
  const { handle, valueOf, change } = show({
    workflowInstance: singleStep([
      field('seul', 'checkbox', 'Vit seul'),
      field('voisin', 'text', 'Voisin', { condition: formula("$seul == 'on'"), conditionRequired: formula('true') }),
      field('ref', 'userPickerLdap', 'Référent', { conditionImportant: formula('true') }),
    ]),
  });
  expect([handle().canIncrementStep(), handle().hasChanged()]).toEqual([true, false]);
  expect(handle().getRequiredFieldsNotFilled()).toEqual({ fGen_voisin_st1: 'Voisin' });
  expect(handle().getImportantFieldsNotFilled()).toEqual({ fGen_ref_st1: 'Référent' });
  press('Vit seul');
  expect([handle().canIncrementStep(), handle().getPercentageComplete()]).toEqual([false, 100 / 3]);

  type('Voisin, obligatoire', 'Mme Plimouf');
  ['Vit seul', 'Vit seul', 'Questions', 'Questions'].forEach(press);
  change({ hasConnection: false, services: {}, parameters: {}, traductions: { fr: { Voisin: 'Voisine' } } });
  expect(screen.getByLabelText('Voisine, obligatoire')).toHaveDisplayValue('Mme Plimouf');
  expect(screen.getByText("Ce champ n'est pas remplissable hors-connexion")).toBeTruthy();
  expect(logDevelopment).toHaveBeenCalledWith('TextRN - setValue : voisin_st1', '');

  change({ savedDatas: { fGen_voisin_st1: 'M. Zouluz' } });
  expect([valueOf('seul'), valueOf('voisin')]).toEqual(['off', 'M. Zouluz']);
});

test('choices are stored in their own forms, and show what a formula writes', () => {
  const choice = choices('Épaule', 'B', 'C');
  const { valueOf } = show({
    workflowInstance: singleStep([
      field('cases', 'listcheckbox', 'Cases', {
        choice: [...choices('X', 'Y'), { '@key': '9', '@label': 'Retiré', '@isHidden': 'true' }],
        '@acceptFreeText': 'yes',
        value: '["2","9","$urgent$"]',
      }),
      field('multi', 'multiselect', 'Multi', { choice, '@maxAllowedSelection': '2' }),
      field('source', 'text', 'Source'),
      field('radio', 'listradio', 'Radio', { choice: choices('Oui', 'Non'), formula: formula('$source') }),
    ]),
  });
  ['Autre', 'X'].forEach(press);
  expect(valueOf('cases')).toBe('["1","2","9"]');
  press('Autre');
  expect(valueOf('cases')).toBe('["1","2","9","$urgent$"]');
  // A choice that is no longer offered can be taken away, but not be chosen again.
  press('Retiré');
  expect(screen.queryByLabelText('Retiré')).toBeNull();
  expect(valueOf('cases')).toBe('["1","2","$urgent$"]');

  ['Multi : Sélectionner des valeurs', 'C'].forEach(press);
  type('Rechercher', 'epaule ');
  expect(screen.queryByLabelText('B')).toBeNull();
  press('Épaule');
  expect(screen.getByText("Vous avez atteint le nombre maximal d'entrées.")).toBeTruthy();
  expect(valueOf('multi')).toBe('["3","1"]');
  press('Fermer');
  // The second touch of a double tap hits the choice that has moved up, and doesn’t take it away.
  for (const [name, timestamp] of Object.entries({ C: 1000, Épaule: 1200 })) {
    fireEvent.press(screen.getByLabelText(`Retirer ${name}`), { nativeEvent: { pageX: 50, pageY: 100, timestamp } });
  }
  expect(valueOf('multi')).toBe('["1"]');

  type('Source', '2');
  expect(screen.getByLabelText('Non')).toBeChecked();
  press('Non');
  expect(valueOf('radio')).toBe('');
});

test('no touch changes a read-only form, and a value that is no JSON is kept', () => {
  const values = { fGen_users_st1: 'Dr Sonlune', fGen_medocs_st1: 'aspirine', fGen_multi_st1: '["1"]' };
  const { handle } = show({
    savedDatas: values,
    workflowInstance: singleStep(
      [
        field('users', 'userPickerLdap', 'Référent'),
        field('medocs', 'trevia_BDPM_picker', 'Traitement'),
        field('multi', 'multiselect', 'Multi', { choice: choices('A') }),
        field('box', 'checkbox', 'Case'),
        field('slider', 'text', 'Curseur', { '@control': 'integer', '@isSlider': 'false' }),
      ],
      true,
    ),
  });
  ['Retirer A', 'Case'].forEach(press);
  fireEvent(screen.getByLabelText('Curseur'), 'valueChange', 4);
  expect(handle().getDataToSubmit()).toEqual({ ...values, fGen_box_st1: 'off', fGen_slider_st1: '' });
  for (const text of ['Le formulaire est en lecture seule', 'Dr Sonlune', 'aspirine'])
    expect(screen.getByText(text)).toBeTruthy();
});

test.each(CLINICAL_TEXTS)('a form shows %s unharmed', (text) => {
  const fields = [
    field('a', 'text', `Question ${text}`),
    field('b', 'formula', 'Copie', { formula: formula('$a') }),
    field('c', 'listradio', 'Choix', { choice: choices(`Oui ${text}`) }),
    field('d', 'lcLabel', '', { labelText: `<![CDATA[Note ${text}]]>` }),
  ];
  const content = template([part(`Partie ${text}`, [subPart(`Lot ${text}`, fields)])]);
  const { valueOf } = show({ workflowInstance: { CurrentStepIndex: 1, StepContents: [step(1, '', content)] } });
  for (const place of ['Partie', 'Lot', 'Question', 'Note']) expect(screen.getByText(`${place} ${text}`)).toBeTruthy();
  press(`Oui ${text}`);
  type(`Question ${text}`, text);
  expect([valueOf('a'), valueOf('b')]).toEqual([text, text]);
});

test('a value that a field can not read whole is shown, and kept until somebody chooses anew', () => {
  const values = {
    fGen_seul_st1: '{"id":5,"firstname":"Ada","lastname":"Brume"}',
    fGen_autres_st1: '[{"Id":6,"FirstName":"Zoé","LastName":"Givre"},{"id":7,"lastname":"Tisane"}]',
    fGen_lieu_st1: '{"Label":"EHPAD du Val"}',
    fGen_medocs_st1: '[{"DENOMINATION":"Calmidol"}]',
    fGen_numero_st1: '75',
    fGen_inconnu_st1: '[{"nom":"Sonlune"}]',
  };
  const { handle, valueOf } = show({
    savedDatas: values,
    workflowInstance: singleStep([
      field('seul', 'userPickerLdap', 'Référent'),
      field('autres', 'userPickerLdap', 'À informer'),
      field('lieu', 'structurePicker', 'Lieu'),
      field('medocs', 'trevia_BDPM_picker', 'Traitement'),
      field('numero', 'structurePicker', 'Service'),
      field('inconnu', 'userPickerLdap', 'Autre'),
    ]),
  });
  for (const text of ['Ada Brume', 'Zoé Givre', 'Tisane', 'EHPAD du Val', 'Calmidol', '75', '[{"nom":"Sonlune"}]'])
    expect(screen.getByText(text)).toBeTruthy();
  expect(handle().getDataToSubmit()).toEqual(values);
  press('Retirer Tisane');
  expect(valueOf('autres')).toBe('[{"id":6,"firstname":"Zoé","lastname":"Givre"}]');
});

test('only the newest suggestions and the newest search count, and a failure says so', async () => {
  const [suggest, search, pick] = [held(), held(), held()];
  const { valueOf, change } = show({
    workflowInstance: singleStep([
      field('mot', 'text', 'Mot', { '@autocompletemethod': 'mots' }),
      field('lieu', 'structurePicker', 'Lieu', { '@uniquePicker': '0' }),
    ]),
    services: {
      GetData: suggest.service,
      StructureService_SearchStructuresAsOrganizationsByCriterias: search.service,
      StructureService_PickOrganization: pick.service,
      isExternalStructureInSearch: true,
    },
  });
  type('Mot', 'd');
  type('Mot', 'di');
  await suggest.answer(1, { data: [{ Libelle: 'Diabète' }] });
  await suggest.answer(0, { data: [{ Libelle: 'Dépression' }] });
  press('Diabète');
  expect(valueOf('mot')).toBe('Diabète');

  press('Lieu : Rechercher une structure');
  type('Nom de la structure', 'e');
  press('Rechercher');
  await search.fail(0);
  ['Réessayer', 'Rechercher'].forEach(press);
  await search.answer(2, [{ FullName: 'Récente', FunctionalId: 'S2' }]);
  await search.answer(1, [{ FullName: 'Ancienne', FunctionalId: 'S1' }]);
  change({ hasConnection: false });
  press('Récente');
  change({ hasConnection: true });
  press('Récente');
  await pick.fail(0);
  expect(screen.getByText(/Ce choix n’a pas pu être enregistré/)).toBeTruthy();
  ['Récente', 'Récente'].forEach(press);
  await pick.answer(1, { Label: 'Récente', FunctionalId: 'S2' });
  press('Fermer');
  expect(valueOf('lieu')).toBe('[{"functionalId":"S2","label":"Récente"}]');
});

test('an establishment goes to the first professional and keeps the others', async () => {
  const Etablissements = [{ ExternalId: 7, Label: 'CH', Unites: [{ ExternalId: 8, Label: 'Gériatrie' }] }];
  const { valueOf } = show({
    workflowInstance: singleStep([
      field('ps', 'userPickerLdap', 'PS', { '@selectEtabUnitPicker': 'yes', value: '[{"id":1},{"id":2}]' }),
    ]),
    services: {
      isProfessionnelEstablishmentPicker: true,
      AdminService_GetProfessionnelHabilitationForUser: async () => ({ data: { Etablissements } }),
    },
  });
  for (const label of [/^PS : établissement/, /^PS : unité/]) {
    const picker = await screen.findByLabelText(label);
    // An iPhone opens its wheel first.
    if (Platform.OS === 'ios') fireEvent.press(picker);
    fireEvent(screen.getAllByLabelText(label).at(-1) ?? picker, 'valueChange', 1, 1);
    if (Platform.OS === 'ios') press('OK');
  }
  expect(JSON.parse(valueOf('ps'))).toEqual([
    { id: 1, etablissement: { externalId: 7, label: 'CH' }, unite: { externalId: 8, label: 'Gériatrie' } },
    { id: 2 },
  ]);
});

test.each([
  ['VESPILO', 0],
  ['GridView', 1],
])('in mode %s a read-only form has %i banner', (mode, count) => {
  show({ mode, workflowInstance: singleStep([field('a', 'dateperiod', 'A')], true) });
  expect(screen.getByText("Le champ dateperiod n'est pas implémenté")).toBeTruthy();
  expect(screen.queryAllByText('Le formulaire est en lecture seule')).toHaveLength(count);
});

test('in a form of 500 fields a letter evaluates and draws only what depends on it, and folding draws no field', () => {
  const pairs = Array.from({ length: 250 }, (_, at) => [
    field(`a${at}`, 'text', `A${at}`),
    field(`b${at}`, 'formula', `B${at}`, { formula: formula(at === 1 ? '$b0 + 1' : `$a${at} * 2`) }),
  ]);
  const parts = [0, 125].map((from) => part(`Lot ${from}`, [subPart('', pairs.slice(from, from + 125).flat())]));
  const { valueOf } = show({ workflowInstance: { CurrentStepIndex: 1, StepContents: [step(1, '', template(parts))] } });
  const evaluations = jest.spyOn(FieldFormula.prototype, 'getResult');

  // The texts that an action renders again: their properties are new objects.
  const listRedrawn = (action: () => void) => {
    const read = () => screen.UNSAFE_getAllByType(Text).map((text) => text.props);
    const before = new Set(read());
    action();
    return read()
      .filter((props) => !before.has(props))
      .map(({ children }) => children as unknown);
  };
  const countInputs = (action: () => void) => {
    const read = () =>
      screen.getAllByLabelText(/^[AB]\d+$/, { includeHiddenElements: true }).map((input) => input.props);
    const before = new Set(read());
    action();
    return read().filter((props) => !before.has(props)).length;
  };

  expect(countInputs(() => type('A0', '4'))).toBe(3);
  expect([evaluations.mock.calls.length, valueOf('b1')]).toEqual([2, '9']);
  expect(listRedrawn(() => type('A0', '5')).filter((text) => !['A0', 'B0', 'B1'].includes(String(text)))).toEqual([]);
  expect(countInputs(() => press('Lot 0'))).toBe(0);
});
