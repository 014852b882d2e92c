import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';

import type { MentionEchange } from '@/api/conversation.types';
import { isSameId } from '@/core/ids';
import { EVERYONE } from '@/core/mentions';
import { getAccount } from '@/core/store/currentAccount';
import { useCommonSelector } from '@/core/store/hooks';
import { BLACK, row } from '@/ui/styles/shared';
import { LinkText } from './LinkText';
import { type MessageBlock, parseMessage } from '../../markdown/markdown.rules';
import type { MessageRun } from '../../markdown/readMarks';

interface MarkdownStyles {
  inlineCode?: StyleProp<TextStyle>;
  text?: StyleProp<TextStyle>;
  view?: StyleProp<ViewStyle>;
}

interface MervilMarkdownProps {
  commentaire: string;
  mentions?: readonly MentionEchange[] | null;
  /** Whether the reader wrote the text himself: "everyone" then doesn't mean him. */
  isAuteur?: boolean;
  styles: MarkdownStyles;
  onLinkPress: (url: string) => void;
}

/** Draws the text of a message or an event. */
export function MervilMarkdown(props: MervilMarkdownProps) {
  const { commentaire, mentions, isAuteur = false, styles, onLinkPress } = props;
  const reader = useCommonSelector(getAccount);
  const blocks = parseMessage(commentaire, mentions ?? [], ({ idTechPs }) =>
    idTechPs === EVERYONE ? !isAuteur : isSameId(idTechPs, reader),
  );

  return (
    <View style={[ownStyles.view, styles.view]}>
      {blocks.map((block, index) => (
        <Block key={index} block={block} styles={styles} onLinkPress={onLinkPress} />
      ))}
    </View>
  );
}

interface BlockProps extends Pick<MervilMarkdownProps, 'styles' | 'onLinkPress'> {
  block: MessageBlock;
}

function Block({ block: { marker, runs }, styles, onLinkPress }: BlockProps) {
  const words = (
    <Text style={[ownStyles.text, ownStyles.words, styles.text]}>
      {runs.map((run, index) =>
        run.href ? (
          <LinkText key={index} href={run.href} onPress={onLinkPress} style={lookOf(run, styles)}>
            {run.text}
          </LinkText>
        ) : (
          <Text key={index} style={lookOf(run, styles)}>
            {run.text}
          </Text>
        ),
      )}
    </Text>
  );
  if (!marker) return words;
  return (
    <View style={row}>
      <Text style={[ownStyles.text, styles.text, ownStyles.marker]}>{marker}</Text>
      {words}
    </View>
  );
}

const lookOf = ({ isBold, isItalic, isCode }: MessageRun, { inlineCode }: MarkdownStyles) => [
  isBold && ownStyles.bold,
  isItalic && ownStyles.italic,
  isCode && inlineCode,
];

const ownStyles = StyleSheet.create({
  view: { gap: 4 },
  marker: { flexShrink: 0, minWidth: 10, marginRight: 4 },
  text: { fontSize: 15, lineHeight: 20, color: BLACK },
  // Lets a long address break, so that it stays in the bubble.
  words: { flexShrink: 1, minWidth: 0 },
  bold: { fontWeight: 'bold' },
  italic: { fontStyle: 'italic' },
});
