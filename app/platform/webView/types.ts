import type { Ref } from 'react';

export interface PostedMessage {
  text: string;
  /** Of the page that posted it; absent when the device doesn't say. */
  origin?: string;
}

export interface WebViewHandle {
  /** Loads an address, also when it is the one that was loaded last. */
  load(address: string): void;
  goBack(): void;
  runScript(script: string): void;
}

export interface WebViewProps {
  ref?: Ref<WebViewHandle>;
  /** What it shows, for whoever can't see it. */
  label: string;
  /** The first page. */
  startAddress: string;
  /** Begins without the cookies of earlier pages, and keeps none. */
  isPrivate?: boolean;
  /** Whether the page may lead there; by default it may. */
  onRequest?: (address: string) => boolean;
  /** The address may change without a new page. */
  onAddressChange?: (address: string) => void;
  onLoad?: (address: string) => void;
  /** Nothing came, or the server failed. */
  onFail?: () => void;
  onMessage?: (message: PostedMessage) => void;
}

/** Removes the cookies of all web views. */
export type ClearCookies = () => Promise<void>;

export interface FramedFormHandle {
  /** Posts a text to the form's window. */
  post(text: string): void;
}

/** An outside form in a frame, which speaks with the app through window messages. */
export interface FramedFormProps {
  ref?: Ref<FramedFormHandle>;
  label: string;
  /** Nothing is shown unless it is an http or https address. */
  address: string;
  /** Hears the form's own window only. */
  onMessage: (text: string) => void;
}
