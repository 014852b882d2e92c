import { ActivityIndicator } from 'react-native';

import { COLORS } from '@/core/config/colors';

/** Turns in an empty list while a search runs. */
export function SearchSpinner() {
  return (
    <ActivityIndicator
      role="progressbar"
      accessibilityLabel="Recherche en cours"
      size={30}
      color={COLORS.PRIMARY_COLOR}
      style={{ margin: 20 }}
    />
  );
}
