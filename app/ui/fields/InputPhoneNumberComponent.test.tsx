import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { InputPhoneNumberComponent } from './InputPhoneNumberComponent';

let stored: string | undefined;
beforeEach(() => (stored = undefined));

function Form({ value }: { value: string }) {
  const [phone, setPhone] = useState(value);
  const store = (number: string) => {
    stored = number;
    setPhone(number);
  };
  return <InputPhoneNumberComponent title="Numéro" value={phone} onChange={store} />;
}

const field = () => screen.getByLabelText('Numéro');
const type = (text: string) => fireEvent.changeText(field(), text);

test.each([
  ['0612345678', '0612345678', '06 12 34 56 78'],
  ['06.12.34.56.78', '0612345678', '06 12 34 56 78'],
  ['Mobile : 06-12‑34–56 78\n', '0612345678', '06 12 34 56 78'],
  ['+33 (0)6 12 34 56 78', '+33612345678', '+33 6 12 34 56 78'],
  ['+33 06 12 34 56 78', '+33612345678', '+33 6 12 34 56 78'],
  ['\u202a+33\u00a0612345678\u202c', '+33612345678', '+33 6 12 34 56 78'],
  ['tel:+33-6-12-34-56-78', '+33612345678', '+33 6 12 34 56 78'],
])('understands %j', (text, number, shown) => {
  render(<Form value="" />);
  type(text);
  expect(stored).toBe(number);
  expect(field().props.value).toBe(shown);
});

test.each(['Odile Varnel', '06 12 34 56 78 / 07 98 76 54 32', '06 12 34 56 78 poste 4'])(
  'refuses %j, says so and keeps the number',
  (text) => {
    render(<Form value="0612345678" />);
    type(text);
    expect(stored).toBeUndefined();
    expect(field().props.value).toBe('06 12 34 56 78');
    expect(screen.getByRole('alert')).toHaveTextContent('Veuillez entrer un numéro de téléphone valide');
    type('06 12 34 56 7');
    expect(stored).toBe('061234567');
    expect(screen.queryByRole('alert')).toBeNull();
  },
);

test('leaves the text under the caret alone while a digit is corrected', () => {
  render(<Form value="0612345678" />);
  type('06 2 34 56 78');
  expect(field().props.value).toBe('06 2 34 56 78');
  type('06 92 34 56 78');
  type('06 92 34 56 789');
  expect(field().props.value).toBe('06 92 34 56 78 9');
  expect(stored).toBe('06923456789');
});

test('lets a stored text that is no number be corrected', () => {
  render(<Form value="0612345678p4" />);
  type('06 12 34 56 78 p');
  expect(stored).toBe('0612345678p');
});
