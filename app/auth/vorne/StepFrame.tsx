import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Loader } from '@/ui/loaders/Loader';
import { appStyles } from '@/ui/styles/appStyles';

/** What every step of pairing stands in; with the keyboard open, the rest is a short way down. */
export function StepFrame({ children }: { children: ReactNode }) {
  return (
    <View style={appStyles.container}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <Loader />
        {children}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({ content: { paddingHorizontal: 12, paddingBottom: 24 } });
