import { StyleSheet, View } from 'react-native';

import type { Echange } from '@/api/conversation.types';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { echangeBulleMarkdownStyles } from '@/ui/styles/markdownStyles';
import { Reponse } from '../../composer/Reponse';
import { listNames } from './echange.rules';
import { DocumentLine } from './DocumentLine';
import { MervilMarkdown } from './MervilMarkdown';
import { openThreadLink } from './openThreadLink';

interface EchangeContentProps {
  echange: Echange;
  isAuteur: boolean;
}

/** What stands in a bubble: the message that it answers, its text and its documents. */
export function EchangeContent({ echange, isAuteur }: EchangeContentProps) {
  const dispatch = useCommonDispatch();
  const { commentaire, isDeleted, mentions, replyToEchange, listeDocuments } = echange;
  const isAnswer = !isDeleted && Boolean(replyToEchange?.id);
  const membres = useCommonSelector(({ messagerie }) =>
    isAnswer ? messagerie.selectedConversation?.listeDestinataires : null,
  );
  const text = { styles: echangeBulleMarkdownStyles, onLinkPress: (url: string) => dispatch(openThreadLink(url)) };
  if (isDeleted) return <MervilMarkdown {...text} commentaire={`_${commentaire}_`} />;

  return (
    <View style={styles.content}>
      {isAnswer && replyToEchange && (
        <Reponse
          deleteDisabled
          repondreAEchange={replyToEchange}
          usersForMentions={listNames(echange, membres ?? [])}
        />
      )}
      {commentaire ? (
        <MervilMarkdown {...text} commentaire={commentaire} mentions={mentions} isAuteur={isAuteur} />
      ) : null}
      {listeDocuments?.map((document) => (
        <DocumentLine key={document.idLocalDoc} document={document} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ content: { gap: 4 } });
