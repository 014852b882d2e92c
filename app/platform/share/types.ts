/** Offers a text to the other apps. The title is also the subject of an e-mail. Rejected when nothing opens. */
export type ShareText = (text: { title?: string; message: string }) => Promise<void>;
