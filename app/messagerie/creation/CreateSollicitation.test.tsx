import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { backEnd, HELD } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { startWorkflowSollicitationFromExpert } from '../demande/expertActions';
import { CreateTeleexpertise } from './CreateSollicitation';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const NUMEROS = 'numeros-facturation';
const field = () => screen.getByLabelText('Votre numéro de facturation');
const wait = () => act(() => settle());

async function chooseAuthor(name: string) {
  fireEvent.press(screen.getByLabelText(/^De : /));
  fireEvent.press(screen.getByRole('radio', { name }));
  await wait();
}

test("each author's billing number is his own, and one that comes late replaces none that was typed", async () => {
  const store = startConnected();
  backEnd.answers = {
    [NUMEROS]: () => HELD,
    'preferences-sollicitation': () => ({
      idTechPsExpert: 30,
      preferencesFacturationExpert: { numeroDemandeurRequis: true },
      // The server knows only who is connected.
      numeroFacturation: 'BRUME-7',
    }),
  };
  const expert = { idTechPs: 30, libelle: 'Dr Zinc', idNatPs: '' };
  await store.dispatch(startWorkflowSollicitationFromExpert({ expert, facturation: { ins: '' } }));
  renderWithStore(
    <NavigationContainer>
      <CreateTeleexpertise />
    </NavigationContainer>,
    store,
  );
  await wait();
  expect(field().props.value).toBe('BRUME-7');
  await chooseAuthor('Dr Tisane');
  expect(field().props.value).toBe('');

  fireEvent.changeText(field(), 'TYPED');
  backEnd.take(NUMEROS).answer({ 7: 'BRUME-7', 8: 'TISANE-8' });
  await wait();
  expect(field().props.value).toBe('TYPED');
  await chooseAuthor('Dr Brume');
  expect(field().props.value).toBe('BRUME-7');
  await chooseAuthor('Dr Tisane');
  expect(field().props.value).toBe('TISANE-8');
});
