export interface Position {
  latitude: number;
  longitude: number;
}

/** Where the device is now; rejected when the person or the device refuses to tell. */
export type ReadPosition = () => Promise<Position>;
