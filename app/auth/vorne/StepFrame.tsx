import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Loader } from '@/ui/loaders/Loader';
import { appStyles } from '@/ui/styles/appStyles';

interface StepFrameProps {
  logo?: ReactNode;
  fields: ReactNode;
  /** The buttons and the help. */
  children: ReactNode;
}

/** The layout of the login and of every pairing step. It scrolls, so that an open keyboard hides nothing for good. */
export function StepFrame({ logo, fields, children }: StepFrameProps) {
  return (
    <View style={appStyles.container}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {logo}
        <Loader />
        <View style={styles.fields}>{fields}</View>
        <View style={appStyles.bottomView}>{children}</View>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  fields: { paddingHorizontal: 10, paddingBottom: 10 },
});
