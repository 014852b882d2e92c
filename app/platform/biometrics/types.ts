/** The sensor's name, as the app's sentences use it. */
export type BiometricSensor = 'TouchID' | 'FaceID' | "d'empreinte";

interface BiometricPrompt {
  title: string;
  /** Why the user is asked. */
  reason: string;
  /** Colours the prompt, on devices that allow it. */
  color?: string;
  /** The label of the cancel button; "Annuler" by default. */
  cancelLabel?: string;
  /** Label of the button that leads to another way in; empty for no button. */
  fallbackLabel?: string;
}

export interface Biometrics {
  /** The device's sensor; null without a sensor, or without a finger or face registered with it. */
  getSensor(): Promise<BiometricSensor | null>;
  /** Resolves once the user is recognised, and rejects with a `BiometricsError` otherwise. */
  authenticate(prompt: BiometricPrompt): Promise<void>;
}
