import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';

import { Reachable } from '@/ui/frame/Reachable';

interface Props {
  children: ReactNode;
}

/** Around every screen of a navigator: a covered screen and a hidden tab stay mounted, but out of reach. */
export const screenLayout = ({ children }: Props) => <WhileShown>{children}</WhileShown>;

function WhileShown({ children }: Props) {
  return <Reachable when={useIsFocused()}>{children}</Reachable>;
}
