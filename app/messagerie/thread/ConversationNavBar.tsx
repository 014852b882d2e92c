import { StyleSheet, Text } from 'react-native';

interface Props {
  titre?: string;
}

/** The title of an open conversation. */
export function ConversationNavBar({ titre }: Props) {
  return (
    <Text style={styles.title} numberOfLines={1} accessibilityRole="header">
      {titre}
    </Text>
  );
}

const styles = StyleSheet.create({ title: { color: 'white', fontSize: 18, fontWeight: 'bold' } });
