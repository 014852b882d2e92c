import { StyleSheet, Text, View } from 'react-native';

import { onKey } from '@/platform/keys';
import { links } from '@/platform/links';
import { logFailure } from '@/platform/log';
import { type Block, parseHtml, type Run } from './parseHtml';

export interface HtmlTextProps {
  html: string;
  color?: string;
  fontSize?: number;
}

interface LookProps {
  color: string;
  fontSize: number;
}

function RunText({ run, color }: { run: Run; color: string }) {
  const { text, href, isBold, isItalic, isUnderlined, isStruck } = run;
  const lines = [(isUnderlined || href) && 'underline', isStruck && 'line-through'].filter(Boolean).join(' ');
  const style = {
    color,
    fontWeight: isBold ? 'bold' : undefined,
    fontStyle: isItalic ? 'italic' : 'normal',
    textDecorationLine: (lines || 'none') as 'none' | 'underline' | 'line-through' | 'underline line-through',
  } as const;
  if (!href) return <Text style={style}>{text}</Text>;
  const open = () => links.open(href).catch(logFailure('html.link'));
  return (
    <Text style={style} accessibilityRole="link" onPress={open} {...onKey('Enter', open)}>
      {text}
    </Text>
  );
}

function BlockText({ block, color, fontSize }: LookProps & { block: Block }) {
  const isHeading = block.kind === 'heading';
  const size = isHeading ? fontSize * 1.2 : fontSize;
  return (
    <View style={styles.block}>
      {block.marker ? <Text style={[styles.marker, { color, fontSize: size }]}>{block.marker}</Text> : null}
      <Text style={[styles.text, { color, fontSize: size }, isHeading && styles.heading]}>
        {block.runs.map((run, index) => (
          <RunText key={index} run={run} color={color} />
        ))}
      </Text>
    </View>
  );
}

/** Draws a short text that a server wrote in HTML, in the given colour. */
export function HtmlText({ html, color = '#000000', fontSize = 14 }: HtmlTextProps) {
  return (
    <View style={styles.container}>
      {parseHtml(html).map((block, index) => (
        <BlockText key={index} block={block} color={color} fontSize={fontSize} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flexShrink: 1, gap: 8 },
  block: { flexDirection: 'row' },
  marker: { minWidth: 20 },
  text: { flexShrink: 1 },
  heading: { fontWeight: 'bold' },
});
