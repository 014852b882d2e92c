export interface PushMessage {
  /** Every value arrives as text. */
  data?: Record<string, string>;
  /** The same data as JSON text, from senders that have no data object. */
  payload?: string;
  /** What the system shows; absent from silent messages. */
  notification?: { title?: string; body?: string };
}

export interface PushChannel {
  id: string;
  name: string;
  description: string;
  /** "default", or the name of a sound of the app's package. */
  sound: string;
}

type Listen<T> = (listener: (event: T) => void) => () => void;

/** The device's address for the server's messages. */
export interface PushToken {
  getToken(): Promise<string>;
  onTokenRefresh: Listen<string>;
}

export interface Push extends PushToken {
  setBadgeCount(count: number): Promise<void>;
  /** Android sorts notifications into channels, of high importance and with vibration here; other systems have none. */
  createChannel(channel: PushChannel): Promise<void>;
  /** To be asked on every system. Android shows nothing without it, but lets messages through to the open app. */
  requestPermission(): Promise<boolean>;
  /** Messages that arrive while the app runs. */
  onMessage: Listen<PushMessage>;
  /** A tapped notification that brings the running app to the front. */
  onOpened: Listen<PushMessage>;
  /** A notification tapped while the app is in front; iOS only, elsewhere `onOpened` tells it. */
  onForegroundPress: Listen<PushMessage>;
  /** The tapped notification that started the app; given once. */
  getInitialMessage(): Promise<PushMessage | null>;
  /** Takes away the notifications that the device still shows. */
  cancelDisplayed(): Promise<void>;
}
