import { type ReactNode, useRef, useState } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { COLORS } from '../../../core/config/colors';
import { _isMentionAvailable } from '../../../core/config/featureSwitchboard';
import { useCommonSelector } from '../../../core/store/hooks';
import { Touchable } from '../../../ui/buttons/Touchable';
import { Picture } from '../../../ui/icons/Picture';
import { middle, row, TOUCH_SIZE } from '../../../ui/styles/shared';
import type { Importance } from '../../brouillon/brouillon.types';
import { insertTagPsAtCursorPosition, type Mentionne, TOUS } from './displayedParts.rules';
import { ImportanceButtons } from './ImportanceButtons';
import { MenuTagPs } from './MenuTagPs';
import { PieceJointeButtons, type PieceJointeSource } from './PieceJointeButtons';
import { type PieceJointe, PieceJointeChips } from './PieceJointeChips';
import { TextInputWithTagPs } from './TextInputWithTagPs';
import type { Focusable } from './TextInputWithTagPsProps';
import { useIsCramped } from './useIsCramped';
import { useMentionFilter } from './useMentionFilter';
import { type Texte, type TexteGarde, useTexteMessage } from './useTexteMessage';

interface ComposerProps {
  texte: TexteGarde;
  onKeepTexte: (idMessage: string, texte: Texte) => void;
  importance: Importance;
  onChooseImportance: (importance: Importance) => void;
  piecesJointes: PieceJointe[];
  /** Without all its files the message can't leave. */
  isFetchingFile: boolean;
  onAddPieceJointe: (source: PieceJointeSource) => void;
  isSending: boolean;
  onSend: () => void;
  /** What is answered. */
  quote?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Where a message is written, whatever it belongs to: the owner hands in what it holds and what happens to it. */
export function Composer(props: ComposerProps) {
  const { piecesJointes, isFetchingFile, isSending } = props;
  const { parts, setParts, keep } = useTexteMessage(props.texte, props.onKeepTexte);
  const [cursorPosition, setCursorPosition] = useState<number | null>(null);
  const isMentionAvailable = useCommonSelector(_isMentionAvailable);
  const [menuPsFilter, closeMenu] = useMentionFilter(parts, isMentionAvailable ? cursorPosition : null);
  const isMentioning = menuPsFilter !== null && !isSending;
  // Somebody who is choosing a name needs the room of everything else.
  const isShort = useIsCramped() && isMentioning;
  const field = useRef<Focusable>(null);
  const isDisabled = isSending || isFetchingFile || (parts.length === 0 && piecesJointes.length === 0);

  const mention = (membre: Mentionne) => {
    setParts(insertTagPsAtCursorPosition(cursorPosition ?? 0, membre, parts) ?? parts);
    closeMenu();
    field.current?.focus();
  };

  return (
    <View style={styles.whole}>
      {isMentioning && (
        <MenuTagPs menuPsFilter={menuPsFilter} onSelection={mention} onSelectAll={() => mention(TOUS)} />
      )}
      <View style={[styles.container, props.style]}>
        {!isShort && props.quote}
        <View style={styles.line}>
          <ImportanceButtons importance={props.importance} onChoose={props.onChooseImportance} disabled={isSending} />
          <TextInputWithTagPs
            ref={field}
            displayedParts={parts}
            setDisplayedParts={setParts}
            setCursorPosition={setCursorPosition}
            envoiEnCours={isSending}
            onBlur={keep}
          />
        </View>
        {!isShort && <PieceJointeChips pieces={piecesJointes} isFetching={isFetchingFile} disabled={isSending} />}
        <View style={styles.bottom}>
          <PieceJointeButtons
            onChoose={(source) => {
              keep();
              props.onAddPieceJointe(source);
            }}
            disabled={isSending}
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
  // Of all, the field gives way.
  line: { ...row, flexShrink: 1, minHeight: TOUCH_SIZE },
  bottom: { ...row, alignItems: 'center', justifyContent: 'space-between' },
  end: { ...row, alignItems: 'center', gap: 8 },
  send: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
});
