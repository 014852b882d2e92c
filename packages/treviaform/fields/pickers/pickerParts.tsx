import { StyleSheet, Text, View } from 'react-native';

import { asText } from '../../base/records';
import { Button } from '../../look/controls';
import { useStyles } from '../../look/hooks';
import { useKit, type WindowProps } from '../../look/kit';

export function PickerScreen({ title, onClose, children }: WindowProps) {
  const { FullScreen } = useKit();
  const styles = useStyles();
  return (
    <FullScreen title={title} onClose={onClose}>
      <Text role="heading" style={styles.modalHeaderTitle}>
        {title}
      </Text>
      <View style={own.content}>
        <View style={styles.fill}>{children}</View>
        <Button text="Fermer" onPress={onClose} />
      </View>
    </FullScreen>
  );
}

/** A name, with those of its details that are known below it. */
export function Description({ lines: [name, ...details], note }: { lines: unknown[]; note?: string }) {
  const styles = useStyles();
  return (
    <View style={styles.fill}>
      <Text style={styles.text}>{asText(name)}</Text>
      {details
        .map((detail) => (Array.isArray(detail) ? detail.join(', ') : asText(detail)))
        .filter((detail) => detail && detail !== name)
        .map((detail, index) => (
          <Text key={index} numberOfLines={1} style={styles.listItemText}>
            {detail}
          </Text>
        ))}
      {note ? <Text style={styles.emptyMessage}>{note}</Text> : null}
    </View>
  );
}

export function PickedRow({ lines, onDelete }: { lines: unknown[]; onDelete?: () => void }) {
  const { Icon, Touchable } = useKit();
  const styles = useStyles();
  const name = asText(lines[0]) ?? '';
  return (
    <View style={styles.dividedRow}>
      <Description lines={lines} />
      {onDelete && (
        <Touchable key={name} label={`Retirer ${name}`} onPress={onDelete} style={styles.alignRight}>
          <Icon name="times" size={20} color="red" />
        </Touchable>
      )}
    </View>
  );
}

const own = StyleSheet.create({
  content: { flex: 1, paddingHorizontal: 12, paddingBottom: 6 },
});
