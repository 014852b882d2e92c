import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { InputComponent } from './InputComponent';

function Note({ stored = '' }) {
  const [text, setText] = useState(stored);
  return <InputComponent title="Note" maxLength={10} value={text} onChange={setText} />;
}

test('a text that is too long loses its end, and the field says so until the text is changed', () => {
  render(<Note />);
  const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Note'), text);
  type('123456789😀 Ne pas donner de morphine.');
  expect(screen.getByLabelText('Note').props.value).toBe('123456789');
  expect(screen.getByRole('alert')).toHaveTextContent(/limité à 10 caractères/);
  type('12345678');
  expect(screen.queryByRole('alert')).toBeNull();
});

test.each([
  ['pasted twice', 'matin', 'matin matin', 'matin mati'],
  ['pasted before another one', 'ni sel', 'ni sucre ni sel', 'ni sni sel'],
  ['typed into a stored one of another application', 'pas de morphine', 'pas de la morphine', 'pas de morphine'],
  ['typed over a part of it', 'pas de morphine', 'pas d’aspirine', 'pas d’aspirine'],
])('a text %s takes nothing away from what stood there', (_, stored, typed, kept) => {
  render(<Note stored={stored} />);
  fireEvent.changeText(screen.getByLabelText('Note'), typed);
  expect(screen.getByLabelText('Note').props.value).toBe(kept);
});
