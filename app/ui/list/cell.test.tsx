import { render, screen } from '@testing-library/react-native';
import { Text, View } from 'react-native';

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

test('items with the same key are all drawn', () => {
  const items = ['Léa', 'Luc', 'Zoé'];
  render(<List items={items} getKey={(name) => name[0]} renderItem={(name) => <Text>{name}</Text>} />);
  expect(screen.getAllByText(/./).map(({ props }) => props.children as string)).toEqual(items);
});
