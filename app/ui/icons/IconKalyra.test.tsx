import { render, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';

import { IconKalyra } from './IconKalyra';

test('the size asked for wins over the own one, the own view box over the one asked for', () => {
  render(<IconKalyra name="iconZERVnonlue" width={20} viewBox="0 0 30 30" />);
  expect(screen.toJSON()).toMatchObject({ props: { bbWidth: 20, bbHeight: 29, vbWidth: 40, vbHeight: 29 } });
});

test('an unknown name is reported and draws nothing', () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  render(<IconKalyra name="inconnue" />);
  expect(alert.mock.calls[0][0]).toBe("IconAbstract - l'icone inconnue n'a pas été défini");
  expect(screen.toJSON()).toBeNull();
});
