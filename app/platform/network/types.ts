export interface Network {
  /**
   * Calls the listener with the state soon after this call, then at each change. An unknown state counts as connected.
   */
  addListener(listener: (isConnected: boolean) => void): () => void;
}
