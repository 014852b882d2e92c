import type { View } from 'react-native';

import type { Place } from './MenuEntry';

/** Gives the place of a view to a layer that opens beside it. */
export function measurePlace(view: View | null, onMeasured: (place: Place) => void): void {
  // On Android `measureInWindow` counts from below the status bar, while layers begin behind it.
  view?.measure((_x, _y, width, height, x, y) => onMeasured({ x, y, width, height }));
}
