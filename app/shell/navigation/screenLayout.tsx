import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';

import { Reachable } from '@/ui/frame/Reachable';
import { SubmitFrame } from '@/ui/submit/SubmitFrame';

interface Props {
  children: ReactNode;
}

/** Around every screen of a navigator: a covered screen and a hidden tab stay mounted, but out of reach. */
export const screenLayout = ({ children }: Props) => <WhileShown>{children}</WhileShown>;

/** A stack's screen is covered, besides, while something in it submits. */
export const stackScreenLayout = ({ children }: Props) => (
  <WhileShown>
    <SubmitFrame>{children}</SubmitFrame>
  </WhileShown>
);

function WhileShown({ children }: Props) {
  return <Reachable when={useIsFocused()}>{children}</Reachable>;
}
