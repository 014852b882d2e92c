/** The sensor, as the app's sentences name it. */
export type BiometricSensor = 'TouchID' | 'FaceID' | "d'empreinte";

interface BiometricPrompt {
  title: string;
  /** Why the user is asked. */
  reason: string;
  /** For the devices that let an app colour the prompt. */
  color?: string;
  /** "Annuler" unless it is given. */
  cancelLabel?: string;
  /** The button that leads to another way in; empty for none. */
  fallbackLabel?: string;
}

export interface Biometrics {
  /** Nothing when the device has no sensor, or no finger or face registered with it. */
  getSensor(): Promise<BiometricSensor | null>;
  /** Resolves once the user is recognised, and rejects with a `BiometricsError` otherwise. */
  authenticate(prompt: BiometricPrompt): Promise<void>;
}
