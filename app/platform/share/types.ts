/** Offers a text to the device's other apps. The title is also the subject of an e-mail. Rejects when nothing opens. */
export type ShareText = (text: { title?: string; message: string }) => Promise<void>;
