/** The identifier of a conversation that exists only on this device, until its first message is sent. */
export const LOCAL = 'temp';

/** The identifier, in the thread, of the message that is being sent. */
export const PROVISIONAL = '0000';

/** Shown in place of a deleted message. */
export const DELETED = 'Ce message a été supprimé';
