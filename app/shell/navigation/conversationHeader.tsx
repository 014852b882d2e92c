import type { StackNavigationOptions } from '@react-navigation/stack';
import { StyleSheet, View } from 'react-native';

import type { ConversationDetail } from '@/api/conversation.types';
import { ConversationNavBar } from '@/messagerie/thread/ConversationNavBar';
import { ConvDotMenu } from '@/messagerie/thread/ConvDotMenu';
import { findParticipant } from '@/messagerie/conversation/people';
import { VisioButton } from '@/messagerie/thread/VisioButton';
import { OnceDrawn } from '@/ui/frame/OnceDrawn';

const VARIANTS = {
  Conversation: { subject: 'sujet', fallback: undefined, hasVisio: true, hasMembers: true },
  EchangePatient: {
    subject: 'sousTitre',
    fallback: 'Nouvelle conversation patient',
    hasVisio: false,
    hasMembers: true,
  },
  MSS: { subject: 'sousTitre', fallback: 'Email MSSanté', hasVisio: false, hasMembers: false },
} as const;

type ShownConversation = Partial<ConversationDetail> & { sousTitre?: string };

/** The header of the three conversation screens, which follows the conversation that their route shows. */
export function conversationHeader(variant: keyof typeof VARIANTS) {
  const { subject, fallback, hasVisio, hasMembers } = VARIANTS[variant];
  return ({ route }: { route: { params?: object } }): StackNavigationOptions => {
    const { conversation } = (route.params ?? {}) as { conversation?: ShownConversation };
    const participant = hasMembers ? findParticipant(conversation) : undefined;
    return {
      headerTitle: () => <ConversationNavBar titre={conversation?.[subject] || fallback} />,
      headerRight: conversation?.idConversation
        ? () => (
            <OnceDrawn>
              <View style={styles.buttons}>
                {hasVisio && participant && <VisioButton />}
                <ConvDotMenu participateToThisConversation={hasMembers ? participant : false} />
              </View>
            </OnceDrawn>
          )
        : undefined,
    };
  };
}

const styles = StyleSheet.create({ buttons: { flexDirection: 'row' } });
