import { FlashList } from '@shopify/flash-list';
import { act, screen } from '@testing-library/react-native';

import { settle } from './startStore';

/** Scrolls the only list on the screen to its end, and waits for what that loads. */
export async function scrollToEnd(): Promise<void> {
  const getList = () =>
    screen.UNSAFE_getByType(FlashList).props as { onScroll?(event: object): void; onEndReached?(): void };
  await act(async () => getList().onScroll?.({ nativeEvent: { contentOffset: { y: 1 } } }));
  await act(async () => getList().onEndReached?.());
  await act(() => settle());
}
