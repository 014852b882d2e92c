import { act, fireEvent, screen } from '@testing-library/react-native';

import { fetchRequestAction, fetchSuccessAction } from '@/core/store/globalStatusSlice';
import { renderWithStore } from '@/testing/renderWithStore';
import { DefaultValidateButton } from './DefaultValidateButton';
import { LabelInput } from './LabelInput';

test('a form is frozen while the app is busy, but for what ignores it', () => {
  const pressed: string[] = [];
  const typed: string[] = [];
  const button = (label: string, settings: { disabled: boolean; ignoreFetch?: boolean }) => (
    <DefaultValidateButton label={label} {...settings} onPressFn={() => pressed.push(label)} />
  );
  const { store } = renderWithStore(
    <>
      <LabelInput label="Identifiant" value="" onChangeText={(text) => typed.push(text)} editable />
      {button('Valider', { disabled: false })}
      {button('Annuler', { disabled: false, ignoreFetch: true })}
      {button('Incomplet', { disabled: true, ignoreFetch: true })}
    </>,
  );
  const tryAll = () => {
    fireEvent.changeText(screen.getByLabelText('Identifiant'), 'odile');
    for (const name of ['Valider', 'Annuler', 'Incomplet']) fireEvent.press(screen.getByRole('button', { name }));
    return [typed.splice(0), pressed.splice(0)];
  };

  act(() => void store.dispatch(fetchRequestAction()));
  expect(tryAll()).toEqual([[], ['Annuler']]);
  act(() => void store.dispatch(fetchSuccessAction()));
  expect(tryAll()).toEqual([['odile'], ['Valider', 'Annuler']]);
});
