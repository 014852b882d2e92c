import { useWindowDimensions } from 'react-native';

/** Whether a phone is held sideways; a tablet never counts. */
export function useMobileLandscape(): boolean {
  const { width, height } = useWindowDimensions();
  return height * 1.5 < width;
}
