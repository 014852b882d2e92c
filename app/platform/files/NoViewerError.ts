/** Thrown when no application of this device shows files of that type. */
export class NoViewerError extends Error {
  override name = 'NoViewerError';
}
