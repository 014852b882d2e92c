import { act, screen } from '@testing-library/react-native';

import { backEnd, Created, NO_NETWORK } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { addExistingFichierTravail } from '../workflow/addFichiers';
import { startWorkflow } from '../workflow/workflowActions';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { FichierCourrier } from './FichierCourrier';

const TYPES = [{ id: 5, nom: 'Ordonnance', categorie: 'Prescriptions' }];

test.each([
  ['without a type', null, TYPES, 'Type'],
  ['with a type', 5, TYPES, 'Ordonnance'],
  ['whose type could not be loaded', 5, NO_NETWORK, 'Type'],
])('a forwarded document %s never shows its own name as its type', async (_, idTypePiece, types, shown) => {
  const store = startConnected();
  backEnd.answers = {
    'document-travail': () => new Created({ id: 40, source: 'K' }),
    existing: () => new Created(51),
    'types-pieces': () => types,
  };
  void store.dispatch(startWorkflow({ type: 'create-courrier-ps', patient: { ippr: 1 } }));
  await store.dispatch(addExistingFichierTravail({ libelle: 'Sortie', idLocalDoc: 9, idTypePiece }));
  const [doc] = workflowSelectors.current(store.getState()).documents ?? [];
  renderWithStore(<FichierCourrier doc={doc} />, store);
  await act(() => settle());
  expect(screen.getByText(shown)).toBeOnTheScreen();
});
