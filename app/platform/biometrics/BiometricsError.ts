const TOO_MANY_ATTEMPTS = 'Trop de tentatives. Veuillez réessayer plus tard.';

const NAMES: Record<string, string> = {
  user_cancel: 'LAErrorUserCancel',
  user_fallback: 'LAErrorUserFallback',
  lockout: 'RCTTouchIDUnknownError',
};

/** Says why the user wasn't recognised. When he cancelled, `details` always holds the word "cancel". */
export class BiometricsError extends Error {
  readonly details: string;

  constructor(code: string, hasFinalFailures: boolean) {
    super(code);
    // iOS lets the user try several times by itself: after its failure the app must not ask again.
    const failure =
      hasFinalFailures && code === 'authentication_failed' ? 'LAErrorAuthenticationFailed' : 'TouchIDError';
    this.name = NAMES[code] ?? failure;
    this.details = code === 'lockout' ? TOO_MANY_ATTEMPTS : code;
  }
}
