import { type Ref, useImperativeHandle, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { useDelayed } from '@/core/useDelayed';
import { HtmlEditor } from '@/platform/htmlEditor';
import { sanitizeMailHtml } from '@/ui/html/sanitizeMailHtml';
import { BORDER_GREY, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { PLACEHOLDER } from './TextInputWithTagPsProps';

export interface RichTextInputHandle {
  /** Passes on at once a text that waits for a pause in the typing. */
  keep: () => void;
}

interface RichTextInputProps {
  ref: Ref<RichTextInputHandle>;
  /** The HTML text at the start. */
  message: string;
  envoiEnCours: boolean;
  /** Called with the whole HTML text at each pause in the typing. */
  onChange: (html: string) => void;
}

/** The formatted text field of a secure mail. */
export function RichTextInput({ ref, message, envoiEnCours, onChange }: RichTextInputProps) {
  const [initialHtml] = useState(message);
  const [isEmpty, setIsEmpty] = useState(!message);
  const { delay, flush } = useDelayed();
  useImperativeHandle(ref, () => ({ keep: flush }));

  return (
    <View style={styles.box}>
      <HtmlEditor
        label={PLACEHOLDER}
        initialHtml={initialHtml}
        sanitize={sanitizeMailHtml}
        autoFocus={Boolean(initialHtml)}
        disabled={envoiEnCours}
        onChange={(html) => {
          setIsEmpty(!html);
          delay(() => onChange(html));
        }}
        onBlur={flush}
      />
      {isEmpty && (
        <View aria-hidden style={styles.hint}>
          <Text style={styles.placeholder}>{PLACEHOLDER}</Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexShrink: 1,
    height: 150,
    minHeight: TOUCH_SIZE,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: BORDER_GREY,
    borderRadius: 10,
    backgroundColor: WHITE,
  },
  hint: { position: 'absolute', top: 10, left: 10, pointerEvents: 'none' },
  placeholder: { fontSize: 16, lineHeight: 20, color: TEXT_GREY },
});
