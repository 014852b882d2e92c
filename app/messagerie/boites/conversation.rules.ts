/** Names a conversation that exists on this device only, until its first message is sent. */
export const LOCAL = 'temp';

/** Names the message of the thread that is being sent. */
export const PROVISIONAL = '0000';

/** Stands in the place of a deleted message. */
export const DELETED = 'Ce message a été supprimé';
