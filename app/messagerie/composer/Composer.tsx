import { type ReactNode, useRef, useState } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { DestinataireConversation } from '@/api/conversation.types';
import { COLORS } from '@/core/config/colors';
import { _isMentionAvailable } from '@/core/config/featureSwitchboard';
import { useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { Picture } from '@/ui/icons/Picture';
import { middle, row, TOUCH_SIZE } from '@/ui/styles/shared';
import type { Importance } from '../brouillon/brouillon.types';
import { ChampMessage, type ChampMessageHandle } from './ChampMessage';
import { type Mentionne, TOUS } from './displayedParts.rules';
import { ImportanceButtons } from './ImportanceButtons';
import { MenuTagPs } from './MenuTagPs';
import { PieceJointeButtons, type PieceJointeSource } from './PieceJointeButtons';
import { type PieceJointe, PieceJointeChips } from './PieceJointeChips';
import { RichTextInput, type RichTextInputHandle } from './RichTextInput';
import { useIsCramped } from './useIsCramped';
import type { Texte, TexteGarde } from './useTexteMessage';

interface ComposerProps {
  texte: TexteGarde;
  onKeepTexte: (idMessage: string, texte: Texte) => void;
  /** Whether the message is a mail: it is written in HTML, without importance or mentions. */
  isMail?: boolean;
  /** The people who can be mentioned. */
  membres?: readonly DestinataireConversation[] | null;
  /** Missing for a message that is sent without one, as the first of a request is. */
  importance?: Importance;
  onChooseImportance: (importance: Importance) => void;
  piecesJointes: PieceJointe[];
  /** Gives up the file that is being uploaded. Missing when there is none. */
  onGiveUpFile?: () => void;
  canAttach?: boolean;
  onAddPieceJointe: (source: PieceJointeSource) => void;
  isSending: boolean;
  /** Whether the message may be sent. By default it may as soon as it has a text or a file. */
  canSend?: boolean;
  onSend: () => void;
  /** The message being answered. */
  quote?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The field and buttons for writing a message. The caller gives its content and handles every change. */
export function Composer(props: ComposerProps) {
  const { piecesJointes, onGiveUpFile, canAttach = true, isSending } = props;
  const field = useRef<ChampMessageHandle>(null);
  const editor = useRef<RichTextInputHandle>(null);
  const [isEmpty, setIsEmpty] = useState(true);
  const [menuPsFilter, setMenuPsFilter] = useState<string | null>(null);
  const isMentioning = useCommonSelector(_isMentionAvailable) && menuPsFilter !== null && !isSending;
  // On a small screen the other controls are hidden while somebody chooses whom to mention.
  const isShort = useIsCramped() && isMentioning;
  const canSend = props.canSend ?? (!isEmpty || piecesJointes.length > 0);
  const isDisabled = isSending || !!onGiveUpFile || !canSend;

  const keep = () => (editor.current ?? field.current)?.keep();
  const mention = (membre: Mentionne) => {
    field.current?.mention(membre);
    setMenuPsFilter(null);
  };

  return (
    <View style={styles.whole}>
      {isMentioning && (
        <MenuTagPs
          membres={props.membres ?? []}
          menuPsFilter={menuPsFilter}
          onSelection={mention}
          onSelectAll={() => mention(TOUS)}
        />
      )}
      <View style={[styles.container, props.style]}>
        {!isShort && props.quote}
        {props.isMail ? (
          <RichTextInput
            ref={editor}
            message={props.texte.commentaire}
            envoiEnCours={isSending}
            onChange={(commentaire) => props.onKeepTexte(props.texte.idMessage, { commentaire, mentions: [] })}
          />
        ) : (
          <View style={styles.line}>
            {props.importance && (
              <ImportanceButtons
                importance={props.importance}
                onChoose={props.onChooseImportance}
                disabled={isSending}
              />
            )}
            <ChampMessage
              ref={field}
              texte={props.texte}
              onKeepTexte={props.onKeepTexte}
              onEmptyChange={setIsEmpty}
              onMentioning={setMenuPsFilter}
              isSending={isSending}
            />
          </View>
        )}
        {!isShort && <PieceJointeChips pieces={piecesJointes} onGiveUpFile={onGiveUpFile} disabled={isSending} />}
        <View style={styles.bottom}>
          <PieceJointeButtons
            onChoose={(source) => {
              keep();
              props.onAddPieceJointe(source);
            }}
            disabled={isSending || !canAttach}
          />
          <View style={styles.end}>
            {isSending && <ActivityIndicator role="progressbar" accessibilityLabel="Envoi en cours" />}
            <Touchable
              label="Envoyer"
              disabled={isDisabled}
              onPress={() => {
                keep();
                props.onSend();
              }}
              style={styles.send}
            >
              <Picture
                name="conversation/btn-envoyer-flat.png"
                size={40}
                color={isDisabled ? `${COLORS.PRIMARY_COLOR}88` : COLORS.PRIMARY_COLOR}
              />
            </Touchable>
          </View>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  whole: { flexShrink: 1 },
  container: { flexShrink: 1, gap: 3, padding: 7 },
  // When there is little room, the text field shrinks rather than the buttons.
  line: { ...row, flexShrink: 1, minHeight: TOUCH_SIZE },
  bottom: { ...row, alignItems: 'center', justifyContent: 'space-between' },
  end: { ...row, alignItems: 'center', gap: 8 },
  send: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
});
