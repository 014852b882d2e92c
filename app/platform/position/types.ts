export interface Position {
  latitude: number;
  longitude: number;
}

interface Explanation {
  title: string;
  message: string;
  button: string;
}

/** Asks whether the app may know where the device is. A user who has refused once first reads the explanation. */
export type AskPositionPermission = (explanation: Explanation) => Promise<boolean>;

/** Where the device is now; rejected when the device can't tell. Needs the permission. */
export type ReadPosition = () => Promise<Position>;
