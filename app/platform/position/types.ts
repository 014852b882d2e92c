export interface Position {
  latitude: number;
  longitude: number;
}

interface Explanation {
  title: string;
  message: string;
  button: string;
}

/** Whether the app may know where the device is. Who has refused once reads the explanation before the next question. */
export type AskPositionPermission = (explanation: Explanation) => Promise<boolean>;

/** Where the device is now; rejected when the device can't tell. Needs the permission. */
export type ReadPosition = () => Promise<Position>;
