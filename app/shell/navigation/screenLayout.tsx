import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';

import { Reachable } from '@/ui/frame/Reachable';
import { SubmitFrame } from '@/ui/submit/SubmitFrame';

interface Props {
  route: { name: string };
  children: ReactNode;
}

/** Around every screen of a navigator: a covered screen and a hidden tab stay mounted, but out of reach. */
export const screenLayout = ({ route, children }: Props) => <WhileShown route={route}>{children}</WhileShown>;

/** A stack's screen is covered, besides, while something in it submits. */
export const stackScreenLayout = ({ route, children }: Props) => (
  <WhileShown route={route}>
    <SubmitFrame>{children}</SubmitFrame>
  </WhileShown>
);

function WhileShown({ route, children }: Props) {
  return (
    <Reachable when={useIsFocused()} testID={`route-${route.name}`}>
      {children}
    </Reachable>
  );
}
