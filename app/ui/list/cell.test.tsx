import { render, screen } from '@testing-library/react-native';
import { View } from 'react-native';

import { Cell } from './Cell';
import { List } from './List';

test('the size of a row that has left the list ends nothing', () => {
  const draw = (items: number[]) => <List items={items} renderItem={() => null} />;
  const { rerender } = render(draw([1, 2, 3]));
  const [cell] = screen.UNSAFE_getAllByType(Cell);
  const tell = cell.findByType(View).props.onLayout as (event: object) => void;
  rerender(draw([]));
  expect(() => tell({ nativeEvent: { layout: { x: 0, y: 0, width: 10, height: 10 } } })).not.toThrow();
});
