import type { ReactNode } from 'react';
import { initialWindowMetrics, SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context';

import { SystemInsetsContext } from './systemInsets';

interface Props {
  children: ReactNode;
}

/** Fills the window and measures the system's bars. */
export function SystemInsetsProvider({ children }: Props) {
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <Measured>{children}</Measured>
    </SafeAreaProvider>
  );
}

function Measured({ children }: Props) {
  return <SystemInsetsContext value={useSafeAreaInsets()}>{children}</SystemInsetsContext>;
}
