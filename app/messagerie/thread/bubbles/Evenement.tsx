import { memo } from 'react';
import { StyleSheet } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { evenementMarkdownStyles } from '@/ui/styles/markdownStyles';
import { entrySelector } from '../../conversation/threadSelectors';
import { MervilMarkdown } from './MervilMarkdown';
import { openThreadLink } from './openThreadLink';
import { PlainFallback } from './PlainFallback';

/** An event between two messages, such as a new member. */
export const Evenement = memo(function Evenement({ id }: { id: string }) {
  const dispatch = useCommonDispatch();
  const evenement = useCommonSelector((state) => entrySelector(state, id));
  if (evenement?._type !== 'evt' || !evenement.commentaire) return null;
  return (
    <PlainFallback id={id}>
      <MervilMarkdown
        commentaire={evenement.commentaire}
        styles={styles}
        onLinkPress={(url) => dispatch(openThreadLink(url))}
      />
    </PlainFallback>
  );
});

const styles = {
  ...evenementMarkdownStyles,
  ...StyleSheet.create({ text: { fontSize: 13, textAlign: 'center', color: '#546e7a' } }),
};
