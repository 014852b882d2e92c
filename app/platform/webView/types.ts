import type { Ref } from 'react';

export interface PostedMessage {
  text: string;
  /** The origin of the page that posted the message; absent when the device doesn't say. */
  origin?: string;
}

export interface WebViewHandle {
  /** Loads an address, even if it was the last one loaded. */
  load(address: string): void;
  goBack(): void;
  runScript(script: string): void;
}

export interface WebViewProps {
  ref?: Ref<WebViewHandle>;
  /** Describes the content to a screen reader. */
  label: string;
  /** The address of the first page. */
  startAddress: string;
  /** Starts without the cookies of earlier pages, and keeps none at the end. */
  isPrivate?: boolean;
  /** Whether the page may open that address; without this function it may. */
  onRequest?: (address: string) => boolean;
  /** Called when the shown address changes, which may happen without a new page. */
  onAddressChange?: (address: string) => void;
  onLoad?: (address: string) => void;
  /** Called when no page came, the server answered with an error, or the system has ended the page. */
  onFail?: () => void;
  onMessage?: (message: PostedMessage) => void;
}

/** Removes the cookies of all web views. */
export type ClearCookies = () => Promise<void>;

export interface FramedFormHandle {
  /** Posts a text to the form's window. */
  post(text: string): void;
}

/** Shows an outside form in a frame and exchanges window messages with it. */
export interface FramedFormProps {
  ref?: Ref<FramedFormHandle>;
  label: string;
  /** The form's address. Nothing is shown unless it is http or https. */
  address: string;
  /** Called with messages from the form's own window only. */
  onMessage: (text: string) => void;
  /** Called when the system has ended the form's page. The form then needs a new frame. */
  onEnd: () => void;
}
