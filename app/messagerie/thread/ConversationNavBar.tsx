import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useRef, useState } from 'react';
import { StyleSheet, TextInput, useWindowDimensions, View } from 'react-native';

import { getTitleFromWorkflow } from '@/core/conversationTypes';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { fieldBox } from '@/ui/fields/fieldBox';
import { HeaderTitle } from '@/ui/header/HeaderTitle';
import { Glyph } from '@/ui/icons/Glyph';
import { BLACK, fill, middle, row, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { setEditionSujet } from '../boites/messagerieSlice';
import { renameConversation } from '../conversation/conversationActions';

interface ConversationNavBarProps {
  /** Shown until the conversation is loaded. */
  titre?: string;
}

/** The title of the tapped row, shown before the conversation is loaded. */
function useRowTitle(): string | undefined {
  const { params } = useContext(NavigationRouteContext) ?? {};
  return (params as { conversation?: { titre?: string } } | undefined)?.conversation?.titre;
}

/** The title of the open conversation. A menu entry makes it editable. */
export function ConversationNavBar({ titre }: ConversationNavBarProps) {
  const sujet = useCommonSelector(({ messagerie }) => messagerie.selectedConversation?.sujet);
  const workflow = useCommonSelector(({ workflow: { creating, editing } }) => creating?.type ?? editing?.type);
  const isEdited = useCommonSelector(({ messagerie }) => messagerie.editionSujet);
  const rowTitle = useRowTitle();
  const title = sujet || titre || rowTitle || (workflow ? getTitleFromWorkflow(workflow) : '');

  if (isEdited) return <SujetField sujet={title} />;
  return <HeaderTitle>{title}</HeaderTitle>;
}

function SujetField({ sujet }: { sujet: string }) {
  const dispatch = useCommonDispatch();
  const { width } = useWindowDimensions();
  const [former] = useState(sujet);
  const [text, setText] = useState(sujet);
  const [hasFocus, setHasFocus] = useState(true);
  const field = useRef<TextInput>(null);

  // `autoFocus` comes too early: the menu gives the focus back to its button when it closes.
  useEffect(() => field.current?.focus(), []);

  // In a browser, a press on "Valider" first takes the focus from the field: the renaming ends only when the field and
  // both buttons have lost it.
  const focus = { onFocus: () => setHasFocus(true), onBlur: () => setHasFocus(false) };
  useEffect(() => {
    if (hasFocus) return;
    const timer = setTimeout(() => dispatch(setEditionSujet(false)));
    return () => clearTimeout(timer);
  }, [dispatch, hasFocus]);

  const close = () => dispatch(setEditionSujet(false));
  const validate = () => {
    close();
    // Without a change, nothing is sent: another member may have renamed the conversation meanwhile.
    if (text !== former) void dispatch(renameConversation(text));
  };
  return (
    <View {...fieldBox} style={[styles.editor, { width }]}>
      <TextInput
        {...focus}
        ref={field}
        accessibilityLabel="Sujet de la conversation"
        value={text}
        onChangeText={setText}
        returnKeyType="send"
        onSubmitEditing={validate}
        style={styles.field}
      />
      <Touchable {...focus} label="Valider" onPress={validate} style={styles.button}>
        <Glyph name="check" size={20} color={BLACK} />
      </Touchable>
      <Touchable {...focus} label="Annuler" onPress={close} style={styles.button}>
        <Glyph name="times" size={20} color={BLACK} />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  // As wide as the buttons beside it allow.
  editor: { ...row, maxWidth: '100%', alignItems: 'center', borderRadius: 4, backgroundColor: WHITE },
  field: { ...fill, minWidth: 0, height: TOUCH_SIZE, paddingHorizontal: 8, fontSize: 16, color: BLACK },
  button: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
});
