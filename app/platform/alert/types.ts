export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

export interface AlertOptions {
  /** Whether a touch outside or the back button closes the alert without a button; not by default. */
  cancelable?: boolean;
  /** Runs when it was closed in that way. */
  onDismiss?: () => void;
}

/** The system's alert. Without buttons it has one, "OK". */
export type ShowAlert = (title: string, text?: string, buttons?: AlertButton[], options?: AlertOptions) => void;
