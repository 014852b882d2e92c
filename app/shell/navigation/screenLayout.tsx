import { useIsFocused, useNavigation } from '@react-navigation/native';
import { createContext, type ReactNode, use, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { WideButton } from '@/ui/buttons/WideButton';
import { Fallback } from '@/ui/frame/Fallback';
import { Reachable } from '@/ui/frame/Reachable';
import { ListState } from '@/ui/list/ListState';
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
  const [attempt, setAttempt] = useState(1);
  return (
    <Reachable when={isShown} testID={`route-${route.name}`}>
      {isDrawn && (
        <Fallback record={attempt} fallback={<FailedScreen onRetry={() => setAttempt(attempt + 1)} />}>
          <SubmitFrame>{children}</SubmitFrame>
        </Fallback>
      )}
    </Reachable>
  );
}

/** Stands in for a screen that can't be drawn. The other screens keep what was typed in them. */
function FailedScreen({ onRetry }: { onRetry: () => void }) {
  const navigation = useNavigation();
  return (
    <View style={styles.failed}>
      <ListState status="failed" texts={{ failed: 'Cet écran ne peut pas être affiché.' }} onRetry={onRetry} />
      {navigation.canGoBack() && <WideButton text="Retour" onPress={() => navigation.goBack()} />}
    </View>
  );
}

const styles = StyleSheet.create({ failed: { alignItems: 'center' } });
