import { useIsFocused } from '@react-navigation/native';
import { createContext, type ReactNode, use, useState } from 'react';

import { Reachable } from '@/ui/frame/Reachable';
import { SubmitFrame } from '@/ui/submit/SubmitFrame';

interface Props {
  route: { name: string };
  children: ReactNode;
}

/** Whether the screens of hidden tabs may be drawn yet. Their routes exist in any case. */
export const DrawsHiddenTabs = createContext(true);

/**
 * Surrounds every screen. Covered screens and hidden tabs stay mounted, but the keyboard and screen
 * readers can't reach them.
 */
export const screenLayout = ({ route, children }: Props) => <TabScreen route={route}>{children}</TabScreen>;

function TabScreen({ route, children }: Props) {
  return (
    <Reachable when={useIsFocused()} testID={`route-${route.name}`}>
      {children}
    </Reachable>
  );
}

/** Surrounds every screen of a stack, and also covers it while something in it is being sent. */
export const stackScreenLayout = ({ route, children }: Props) => <StackScreen route={route}>{children}</StackScreen>;

function StackScreen({ route, children }: Props) {
  const isShown = useIsFocused();
  const mayDraw = use(DrawsHiddenTabs) || isShown;
  const [isDrawn, setIsDrawn] = useState(mayDraw);
  if (mayDraw && !isDrawn) setIsDrawn(true);
  return (
    <Reachable when={isShown} testID={`route-${route.name}`}>
      {isDrawn && <SubmitFrame>{children}</SubmitFrame>}
    </Reachable>
  );
}
