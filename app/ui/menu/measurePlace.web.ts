import type { View } from 'react-native';

import type { Place } from './MenuEntry';

/** Gives the place of a view to a layer that opens beside it. In a browser `measure` ignores how far a tab has slid. */
export function measurePlace(view: View | null, onMeasured: (place: Place) => void): void {
  view?.measureInWindow((x, y, width, height) => onMeasured({ x, y, width, height }));
}
