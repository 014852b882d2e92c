import { StyleSheet, View } from 'react-native';

import type { ConversationDocument, Echange } from '@/api/conversation.types';
import { getAppConfig } from '@/core/config/appConfig';
import { isTypeMimeVignetteCondition } from '@/core/config/featureSwitchboard';
import { isSameId } from '@/core/ids';
import { MENTION_TOKEN } from '@/core/mentions';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { echangeBulleMarkdownStyles } from '@/ui/styles/markdownStyles';
import { DELETED } from '../../boites/conversation.rules';
import { Reponse } from '../../composer/Reponse';
import { LienDocument } from '../../documents/LienDocument';
import { findMentions, listNames } from './echange.rules';
import { MervilMarkdown } from './MervilMarkdown';
import { openThreadLink } from './openThreadLink';

interface EchangeContentProps {
  echange: Echange;
  isAuteur: boolean;
  /** Called when a document is held, to open the message's menu as the rest of the bubble does. */
  onHold?: () => void;
}

const { ID_TYPE_PIECE_IMAGE } = getAppConfig().envConstant;

const showVignette = ({ typeMime, idTypePiece }: ConversationDocument) =>
  isTypeMimeVignetteCondition ? typeMime?.startsWith('image/') : isSameId(idTypePiece, ID_TYPE_PIECE_IMAGE);

/** The content of a bubble: the message that it answers, its text and its documents. */
export function EchangeContent({ echange, isAuteur, onHold }: EchangeContentProps) {
  const dispatch = useCommonDispatch();
  const { commentaire, isDeleted, mentions, replyToEchange, listeDocuments } = echange;
  const isAnswer = !isDeleted && Boolean(replyToEchange?.id);
  const lacksNames = !mentions?.length && Boolean(commentaire?.includes(MENTION_TOKEN));
  const membres = useCommonSelector(({ messagerie }) =>
    isAnswer || lacksNames ? messagerie.selectedConversation?.listeDestinataires : null,
  );
  const text = { styles: echangeBulleMarkdownStyles, onLinkPress: (url: string) => dispatch(openThreadLink(url)) };
  if (isDeleted) return <MervilMarkdown {...text} commentaire={`_${commentaire || DELETED}_`} />;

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
        <MervilMarkdown
          {...text}
          commentaire={commentaire}
          mentions={lacksNames ? findMentions(commentaire, membres ?? []) : mentions}
          isAuteur={isAuteur}
        />
      ) : null}
      {listeDocuments?.map((doc) => (
        <LienDocument key={doc.idLocalDoc} doc={doc} showImage={showVignette(doc)} onLongPress={onHold} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ content: { gap: 4 } });
