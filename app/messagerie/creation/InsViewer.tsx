import { StyleSheet, Text } from 'react-native';

import { describeIns, isValidIns } from '../workflow/ins.rules';

/** Describes the patient that a valid identifier stands for, so that a wrong one is noticed. */
export function InsViewer({ ins }: { ins: string }) {
  if (!isValidIns(ins)) return null;
  return (
    <Text role="status" style={styles.reading}>
      {describeIns(ins)
        .split('**')
        .map((piece, index) => (
          <Text key={index} style={index % 2 === 1 && styles.bold}>
            {piece}
          </Text>
        ))}
    </Text>
  );
}

const styles = StyleSheet.create({ reading: { width: '100%' }, bold: { fontWeight: 'bold' } });
