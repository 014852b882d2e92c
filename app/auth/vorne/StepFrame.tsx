import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { BottomSafeAreaWrapper } from '@/ui/frame/BottomSafeAreaWrapper';
import { Loader } from '@/ui/loaders/Loader';

/** What every step of pairing stands in; with the keyboard open, the rest is a short way down. */
export function StepFrame({ children }: { children: ReactNode }) {
  return (
    <BottomSafeAreaWrapper>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <Loader />
        {children}
      </ScrollView>
    </BottomSafeAreaWrapper>
  );
}

const styles = StyleSheet.create({ content: { paddingHorizontal: 12, paddingBottom: 24 } });
