import { ActivityIndicator, StyleSheet, View } from 'react-native';

export type LoaderSize = 'large' | 'small';

interface DumbLoaderProps {
  isLoading: boolean;
  size?: LoaderSize | '';
}

/** Keeps its room when nothing is loading, so that a form doesn't shift when the work starts. */
export function DumbLoader({ isLoading, size }: DumbLoaderProps) {
  const drawnSize = size || 'large';
  return (
    <View style={styles[drawnSize]}>
      {isLoading && (
        <ActivityIndicator
          role="progressbar"
          accessibilityLabel="Chargement en cours"
          size={drawnSize}
          color="#0000ff"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  large: { minHeight: 50 },
  small: { minHeight: 25 },
});
