import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { logError } from '@/platform/log';
import { Fallback } from './Fallback';

function Name({ nom }: { nom: string }) {
  if (nom.startsWith('!')) throw new Error(`Cannot draw ${nom}`);
  return <Text>{nom}</Text>;
}

const row = (nom: string) => (
  <Fallback record={nom} fallback={<Text>Illisible</Text>}>
    <Name nom={nom} />
  </Fallback>
);

test('stands in for a record that fails, until another one comes', () => {
  const logged = jest.spyOn(console, 'error').mockImplementation(() => {});
  render(row('Brume'));
  screen.rerender(row('!Tisane'));
  expect(screen.getByText('Illisible')).toBeTruthy();
  expect(logError).toHaveBeenCalledTimes(1);

  screen.rerender(row('Tisane'));
  expect(screen.getByText('Tisane')).toBeTruthy();
  logged.mockRestore();
});
