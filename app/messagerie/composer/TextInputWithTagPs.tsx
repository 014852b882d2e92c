/*
 * Edits a text whose mentions are styled pieces, nested as Text children in a native field, while
 * the parts themselves live with the caller. Typing goes out through `onChangeText`, which turns
 * the raw string into new parts. When the parts come back with another text than the typed one,
 * the layout effect finds the difference and moves the cursor. `typed` links both ways: it holds
 * the last text that the field and the parts agreed on or that was typed.
 */
import { useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { StyleSheet, Text, TextInput } from 'react-native';

import { appStyles } from '@/ui/styles/appStyles';
import { BLACK, BORDER_GREY, fill, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { findChange, generateDisplayedPartsFromChangedText, getDisplayedText, partTypes } from './displayedParts.rules';
import { BESIDE_KEYBOARD, PLACEHOLDER, type TextInputWithTagPsProps } from './TextInputWithTagPsProps';
import { useIsCramped } from './useIsCramped';

/** A text field that highlights mentions. */
export function TextInputWithTagPs(props: TextInputWithTagPsProps) {
  const { ref, displayedParts, setDisplayedParts, setCursorPosition, envoiEnCours, onBlur } = props;
  const maxHeight = useIsCramped() ? BESIDE_KEYBOARD : 2 * BESIDE_KEYBOARD;
  const text = getDisplayedText(displayedParts);
  const field = useRef<TextInput>(null);
  const typed = useRef(text);
  useImperativeHandle(ref, () => ({ focus: () => field.current?.focus() }), []);

  // When a mention was inserted or deleted, the cursor is put behind the change.
  useLayoutEffect(() => {
    if (typed.current === text) return;
    const { start, inserted } = findChange(typed.current, text);
    typed.current = text;
    if (!text) {
      field.current?.clear();
      return;
    }
    const cursor = start + inserted.length;
    // Android sets the cursor before the new text, and that text would move it again: the cursor is set one frame
    // later.
    const frame = requestAnimationFrame(() => field.current?.setSelection(cursor, cursor));
    // A newer text cancels the waiting move, which would otherwise put the cursor at an outdated
    // place.
    return () => cancelAnimationFrame(frame);
  }, [text]);

  return (
    <TextInput
      ref={field}
      multiline
      accessibilityLabel={PLACEHOLDER}
      placeholder={PLACEHOLDER}
      placeholderTextColor={TEXT_GREY}
      underlineColorAndroid="transparent"
      editable={!envoiEnCours}
      onChangeText={(changed) => {
        // Without this, the effect would take the user's own typing for a change of the mentions
        // and move the cursor.
        typed.current = changed;
        setDisplayedParts(generateDisplayedPartsFromChangedText(changed, displayedParts));
      }}
      onSelectionChange={({ nativeEvent }) => setCursorPosition(nativeEvent.selection.start)}
      onBlur={onBlur}
      style={[styles.field, { maxHeight }]}
    >
      {displayedParts.map(({ partType, text: piece }, index) => (
        <Text key={index} style={partType === partTypes.TAGPS ? appStyles.tagPs : undefined}>
          {piece}
        </Text>
      ))}
    </TextInput>
  );
}

const styles = StyleSheet.create({
  field: {
    ...fill,
    minHeight: TOUCH_SIZE,
    paddingVertical: 11,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderColor: BORDER_GREY,
    borderRadius: 10,
    fontSize: 16,
    color: BLACK,
    backgroundColor: WHITE,
  },
});
