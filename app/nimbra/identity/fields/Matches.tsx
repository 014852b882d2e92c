import { ScrollView, StyleSheet, Text } from 'react-native';

import { Touchable } from '@/ui/buttons/Touchable';
import { BLACK, BORDER_GREY, TEXT_GREY, TOUCH_SIZE } from '@/ui/styles/shared';

interface MatchesProps<Match> {
  matches: readonly Match[];
  describe: (match: Match) => { label: string; detail?: string };
  empty: string;
  maxHeight: number;
  onChoose: (match: Match) => void;
}

/** Lists the matches of a typed text below its field, inside the scrolling form. */
export function Matches<Match>({ matches, describe, empty, maxHeight, onChoose }: MatchesProps<Match>) {
  if (matches.length === 0) return <Hint text={empty} />;
  return (
    <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" style={[styles.list, { maxHeight }]}>
      {matches.map((match, index) => {
        const { label, detail } = describe(match);
        return (
          <Touchable
            isSudden
            key={`${index} ${label}`}
            label={label}
            accessibilityHint={detail}
            onPress={() => onChoose(match)}
            style={styles.row}
          >
            <Text style={styles.label}>{label}</Text>
            {detail ? <Text style={styles.detail}>{detail}</Text> : null}
          </Touchable>
        );
      })}
    </ScrollView>
  );
}

export function Hint({ text }: { text: string }) {
  return <Text style={styles.hint}>{text}</Text>;
}

const styles = StyleSheet.create({
  list: { flexGrow: 0, marginHorizontal: 10, borderWidth: 1, borderColor: BORDER_GREY, borderRadius: 5 },
  row: { justifyContent: 'center', minHeight: TOUCH_SIZE, paddingHorizontal: 10, paddingVertical: 4 },
  label: { fontSize: 16, color: BLACK },
  detail: { fontSize: 12, color: TEXT_GREY },
  hint: { marginHorizontal: 15, fontStyle: 'italic', color: TEXT_GREY },
});
