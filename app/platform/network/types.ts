export interface Network {
  /** Reports the state soon after the call and then each change. A state that the device doesn't know is no failure. */
  addListener(listener: (isConnected: boolean) => void): () => void;
}
