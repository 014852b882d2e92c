import { useWindowDimensions } from 'react-native';

/** Whether the window is narrower than that of nearly all phones: some texts are then drawn smaller to stay whole. */
export const useIsNarrow = () => useWindowDimensions().width < 360;
