import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { card, fill, shadow } from '../styles/shared';

interface CardItemProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

export function CardItemComponent({ children, style }: CardItemProps) {
  return <View style={[styles.card, style]}>{children}</View>;
}

const styles = StyleSheet.create({
  card: {
    ...fill,
    ...card,
    ...shadow(0.2, 2, 3, 0, 4),
    margin: 10,
    borderWidth: 0.5,
    borderColor: 'lightgrey',
    overflow: 'hidden',
  },
});
