import { fireEvent, render, screen } from '@testing-library/react-native';

import { FABComponent } from './FABComponent';

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

test('a speed dial shows its entries only while it is open, and closes on a choice', () => {
  const done = jest.fn();
  const buttons = [
    { text: 'Note', onPressFunction: () => done('Note') },
    { text: 'Document', onPressFunction: () => done('Document') },
  ];
  const { rerender } = render(<FABComponent buttons={buttons} />);
  expect(screen.queryByText('Document')).toBeNull();

  press('Nouveau');
  press('Document');
  expect(done.mock.calls).toEqual([['Document']]);
  expect(screen.queryByText('Document')).toBeNull();

  rerender(<FABComponent buttons={buttons} loading />);
  press('Nouveau');
  expect(screen.queryByText('Document')).toBeNull();
});

test('without entries the button acts by itself, unless it is loading', () => {
  const onPressFAB = jest.fn();
  const { rerender } = render(<FABComponent buttons={[]} onPressFAB={onPressFAB} loading />);
  press('Nouveau');
  expect(onPressFAB).not.toHaveBeenCalled();
  rerender(<FABComponent buttons={[]} onPressFAB={onPressFAB} />);
  press('Nouveau');
  expect(onPressFAB).toHaveBeenCalledTimes(1);
});
