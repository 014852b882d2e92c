import type { DestinataireConversation } from '../../api/conversation.types';

interface Props {
  /** The member in whose box the conversation lies; false where members don't count. */
  participateToThisConversation?: DestinataireConversation | false;
}

/** The place of the conversation's menu. */
export function ConvDotMenu(_props: Props) {
  return null;
}
