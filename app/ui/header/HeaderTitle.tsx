import { StyleSheet, Text, type TextProps, useWindowDimensions } from 'react-native';

import { WHITE } from '../styles/shared';

interface HeaderTitleProps {
  children?: string;
  onLayout?: TextProps['onLayout'];
}

/** On a narrow phone a long title takes a second line before it is cut. */
export function HeaderTitle({ children, onLayout }: HeaderTitleProps) {
  // Two lines of enlarged text are higher than an iPhone's header.
  const { fontScale } = useWindowDimensions();
  return (
    <Text
      role="heading"
      aria-level={1}
      numberOfLines={fontScale > 1.05 ? 1 : 2}
      onLayout={onLayout}
      style={styles.title}
    >
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({
  title: { fontFamily: 'System', fontSize: 18, fontWeight: 'bold', lineHeight: 21, color: WHITE },
});
