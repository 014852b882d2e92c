import { generateLabelForPS } from './generateLabelForPS';

let mockIsLong: boolean;
jest.mock('@/core/config/featureSwitchboard', () => ({
  get isLongLabelsDestinataires() {
    return mockIsLong;
  },
}));

const anne = { prenom: 'Anne', nom: 'Brume' };
const [medecin, cardiologie] = [{ nom: 'Médecin' }, { nom: 'Cardiologie' }];

test.each([
  [true, { ...anne, libelle: 'Dr Brume' }, 'Dr Brume', ''],
  [true, { ...anne, specialite: 'Cardiologie', profession: medecin }, 'Anne Brume', '(Cardiologie)'],
  [true, { ...anne, specialite: cardiologie, profession: medecin }, 'Anne Brume', '(Médecin - Cardiologie)'],
  [true, { nom: 'Brume', specialite: cardiologie }, ' Brume', '(Cardiologie)'],
  [false, { ...anne, specialite: 'Cardiologie' }, 'A. Brume', ''],
  [false, { prenom: 'Anne' }, 'Anne', ''],
])('with long labels %s, %j is labelled "%s" "%s"', (isLong, ps, nomPrenom, profession) => {
  mockIsLong = isLong;
  expect(generateLabelForPS(ps)).toEqual({ nomPrenom, profession });
});
