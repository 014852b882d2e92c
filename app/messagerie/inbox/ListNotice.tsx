import { StyleSheet, Text, View } from 'react-native';

import { fill, middle } from '@/ui/styles/shared';

interface ListNoticeProps {
  title?: string;
  text: string;
}

/** Explains why no list is shown. */
export function ListNotice({ title, text }: ListNoticeProps) {
  return (
    <View style={styles.notice}>
      {title && <Text style={[styles.text, styles.title]}>{title}</Text>}
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { ...fill, ...middle, padding: 20 },
  text: { fontSize: 16, textAlign: 'center' },
  title: { marginBottom: 10, fontWeight: 'bold' },
});
