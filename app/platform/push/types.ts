export interface PushMessage {
  /** Every value arrives as text. */
  data?: Record<string, string>;
  /** The same data as JSON text, from senders that fill no `data`. */
  payload?: string;
  /** The text that the system shows; absent from silent messages. */
  notification?: { title?: string; body?: string };
  /** When it was sent, in milliseconds since 1970; absent when the device doesn't know. */
  sentAt?: number;
}

export interface PushChannel {
  id: string;
  name: string;
  description: string;
  /** "default", or the name of a sound file in the app's package. */
  sound: string;
}

type Listen<T> = (listener: (event: T) => void) => () => void;

/** The token by which the server addresses this device. */
export interface PushToken {
  getToken(): Promise<string>;
  /** Servers that know the old token don't reach this device any more; `getToken` then gives a new one. */
  deleteToken(): Promise<void>;
  onTokenRefresh: Listen<string>;
}

export interface Push extends PushToken {
  setBadgeCount(count: number): Promise<void>;
  /** Creates an Android notification channel, of high importance and with vibration. Other systems have no channels. */
  createChannel(channel: PushChannel): Promise<void>;
  /**
   * Asks whether notifications may be shown. Android always gives true: without the permission the
   * open app still gets messages.
   */
  requestPermission(): Promise<boolean>;
  /** Listens to messages that arrive while the app runs. */
  onMessage: Listen<PushMessage>;
  /** Listens to tapped notifications that bring the running app to the front. */
  onOpened: Listen<PushMessage>;
  /** Listens to notifications tapped while the app is in front. iOS only: elsewhere `onOpened` reports them. */
  onForegroundPress: Listen<PushMessage>;
  /** The tapped notification that started the app. Only the first call gives it. */
  getInitialMessage(): Promise<PushMessage | null>;
  /** Takes away the notifications that the device still shows. */
  cancelDisplayed(): Promise<void>;
}
