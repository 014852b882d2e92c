/*
 * Draws a chip for each attachment in a horizontal scroller, then a last chip for a file still
 * being uploaded. It holds no state: a cross just calls the `onRemove` of its piece or
 * `onGiveUpFile`, so a chip goes away when the caller passes new props.
 */
import { useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { middle, row, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';

export interface PieceJointe {
  /**
   * Serves as React's key, so it must be unique in the list and stay the same while the piece is
   * shown.
   */
  key: string;
  nom: string;
  /** Whether the file is uploaded. */
  isSaved: boolean;
  onRemove: () => void;
}

interface PieceJointeChipsProps {
  pieces: PieceJointe[];
  /** Gives up the file that is being uploaded. Missing when there is none. */
  onGiveUpFile?: () => void;
  /**
   * Blocks the crosses of the pieces, but not the one that gives up the running upload.
   */
  disabled: boolean;
}

const SAVED = '#015dfd';
const NOT_SAVED = '#f22b42';

/** The attachments of the message, in a line that scrolls to its end when one is added. */
export function PieceJointeChips({ pieces, onGiveUpFile, disabled }: PieceJointeChipsProps) {
  const list = useRef<ScrollView>(null);
  // An upload alone is enough to show the line. The hook stays above this return, because React
  // needs the same hooks at each render.
  if (pieces.length === 0 && !onGiveUpFile) return null;

  return (
    <ScrollView
      ref={list}
      horizontal
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      onContentSizeChange={() => list.current?.scrollToEnd({ animated: false })}
      style={styles.list}
      contentContainerStyle={styles.content}
    >
      {pieces.map(({ key, nom, isSaved, onRemove }) => (
        <View key={key} style={[styles.chip, { backgroundColor: isSaved ? SAVED : NOT_SAVED }]}>
          <Text numberOfLines={1} style={styles.nom}>
            {nom}
          </Text>
          <Touchable
            label={[`Supprimer ${nom}`, !isSaved && 'transmission non confirmée']}
            disabled={disabled}
            onPress={onRemove}
            style={styles.remove}
          >
            <Glyph name="times-circle" solid size={18} color={WHITE} />
          </Touchable>
        </View>
      ))}
      {onGiveUpFile && (
        <View style={[styles.chip, { backgroundColor: SAVED }]}>
          <Text role="status" style={styles.nom}>
            Chargement en cours
          </Text>
          <Touchable label="Supprimer le fichier en cours de chargement" onPress={onGiveUpFile} style={styles.remove}>
            <Glyph name="times-circle" solid size={18} color={WHITE} />
          </Touchable>
        </View>
      )}
    </ScrollView>
  );
}

/**
 * The buttons are 8 higher than the chips and centred, so they reach 4 beyond them above and
 * below.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 0 },
  content: { gap: 6, paddingVertical: 2 },
  chip: { ...row, alignItems: 'center', height: TOUCH_SIZE - 8, paddingLeft: 12, borderRadius: TOUCH_SIZE / 2 },
  nom: { maxWidth: 200, color: WHITE },
  remove: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
});
