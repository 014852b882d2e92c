import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { InputComponent } from './InputComponent';

function Note() {
  const [text, setText] = useState('');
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
