import { StyleSheet, Text, View } from 'react-native';

import { _isSendMSSPatient } from '@/core/config/featureSwitchboard';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { BORDER_GREY, fill, middle, PALE_GREY, row } from '@/ui/styles/shared';
import { repondreA } from '../envoi/reponseActions';
import { listReplies } from './mail.rules';

/** The buttons for answering or forwarding a mail of this type. */
export function MailRepondre({ type }: { type: string }) {
  const dispatch = useCommonDispatch();
  const replies = listReplies(type, useCommonSelector(_isSendMSSPatient));
  if (replies.length === 0) return null;
  return (
    <View style={styles.bar}>
      {replies.map(({ choice, label, glyph }) => (
        <Touchable key={choice} label={label} onPress={() => void dispatch(repondreA(choice))} style={styles.button}>
          <Glyph solid name={glyph} size={18} color="#333" />
          <Text style={styles.label}>{label}</Text>
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...row, borderTopWidth: 1, borderTopColor: BORDER_GREY, backgroundColor: PALE_GREY },
  button: { ...fill, ...middle, gap: 2, minHeight: 56, padding: 4 },
  label: { fontSize: 14, textAlign: 'center' },
});
