export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

export interface AlertOptions {
  /** Whether a touch outside or the back button closes the alert. By default they don't. */
  cancelable?: boolean;
  /** Called when the alert was closed without one of its buttons. */
  onDismiss?: () => void;
}

/** Shows the system's alert. Without `buttons` it has a single one, "OK". */
export type ShowAlert = (title: string, text?: string, buttons?: AlertButton[], options?: AlertOptions) => void;
