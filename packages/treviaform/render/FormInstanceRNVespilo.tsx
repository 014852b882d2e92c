import { useEffect, useRef } from 'react';
import { ScrollView, View } from 'react-native';

import { TreviaCommunicator } from '../base/TreviaCommunicator';
import { useStyles } from '../look/hooks';
import type { FormInstance } from '../model/types';
import { PartRN } from './PartRN';

/** In this layout the parts are the steps: it scrolls to the part that `TreviaCommunicator` names. */
export function FormInstanceRNVespilo({ Parts }: FormInstance) {
  const styles = useStyles();
  const scrollView = useRef<ScrollView>(null);
  const tops = useRef<number[]>([]);
  const localStep = useRef(0);

  useEffect(
    () =>
      TreviaCommunicator.getObservableStep().listen((step) => {
        if (step === localStep.current) return;
        localStep.current = step;
        if (step in tops.current) scrollView.current?.scrollTo({ y: tops.current[step] - 1, animated: true });
      }),
    [],
  );

  const follow = (offset: number) => {
    const next = tops.current.findIndex((top) => top > offset);
    if (next >= 0) localStep.current = next - 1;
  };

  return (
    <ScrollView
      ref={scrollView}
      keyboardShouldPersistTaps="handled"
      nestedScrollEnabled
      onScrollEndDrag={({ nativeEvent }) => follow(nativeEvent.contentOffset.y)}
      style={styles.container}
    >
      <View style={styles.treviaFormInstanceRNContainer}>
        {Parts.map((part, index) => (
          <View key={index} onLayout={({ nativeEvent }) => void (tops.current[index] = nativeEvent.layout.y)}>
            <PartRN {...part} />
          </View>
        ))}
      </View>
    </ScrollView>
  );
}
