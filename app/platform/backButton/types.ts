/** Gives true when it used the press up, and false to pass it on. */
export type BackHandler = () => boolean;

/** The navigators' own way back, for devices on which they don't hear of the press themselves. */
export interface NavigatorsBack {
  /** Goes back one screen; false on the first one. */
  goBack: BackHandler;
  /** The navigation state: the same object for as long as nothing has moved. */
  getState(): unknown;
}

export interface BackButton {
  /** The listener added last is asked first. */
  addListener(handler: BackHandler): () => void;
  /** Asked once every listener has passed the press on. */
  setFallback(navigators: NavigatorsBack): () => void;
}
