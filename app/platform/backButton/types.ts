/** Returns true when it has handled the press, and false to pass it on to the next handler. */
export type BackHandler = () => boolean;

/** Lets the service go back in the navigators, on devices where these don't hear of the press themselves. */
export interface NavigatorsBack {
  /** Goes back one screen; false on the first one. */
  goBack: BackHandler;
  /** The navigation state: the same object as long as no screen has changed. */
  getState(): unknown;
}

export interface BackButton {
  /** Of several listeners, the one added last is asked first. */
  addListener(handler: BackHandler): () => void;
  /** These navigators go back when every listener has passed the press on. */
  setFallback(navigators: NavigatorsBack): () => void;
}
