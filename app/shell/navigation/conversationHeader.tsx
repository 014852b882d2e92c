import type { StackNavigationOptions } from '@react-navigation/stack';

import type { ParamsOf } from '@/core/navigation/routes';
import { LOCAL } from '@/messagerie/boites/conversation.rules';
import { ConversationNavBar } from '@/messagerie/thread/ConversationNavBar';
import { ConvDotMenu } from '@/messagerie/thread/ConvDotMenu';
import { findParticipant } from '@/messagerie/conversation/people';
import { VisioButton } from '@/messagerie/visio/VisioButton';
import { headerButtons } from './standardHeader';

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

/** The header of the three conversation screens. It shows the conversation of their route. */
export function conversationHeader(variant: keyof typeof VARIANTS) {
  const { subject, fallback, hasVisio, hasMembers } = VARIANTS[variant];
  return ({ conversation }: ParamsOf<'Conversation'>): StackNavigationOptions => {
    const participant = hasMembers ? findParticipant(conversation) : undefined;
    // A request exists on the server only from its first message on: before that it can't be
    // archived, renamed or called.
    const isOnServer = Boolean(conversation?.idConversation) && conversation?.idConversation !== LOCAL;
    return {
      headerTitle: () => <ConversationNavBar titre={conversation?.[subject] || fallback} />,
      ...(isOnServer &&
        headerButtons(
          hasVisio && participant && <VisioButton />,
          <ConvDotMenu participateToThisConversation={hasMembers ? participant : false} />,
        )),
    };
  };
}
