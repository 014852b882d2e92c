const TOO_MANY_ATTEMPTS = 'Trop de tentatives. Veuillez réessayer plus tard.';

const NAMES: Record<string, string> = {
  user_cancel: 'LAErrorUserCancel',
  user_fallback: 'LAErrorUserFallback',
  lockout: 'RCTTouchIDUnknownError',
};

/** Why the user wasn't recognised. The details of every cancel hold the word "cancel". */
export class BiometricsError extends Error {
  readonly details: string;

  constructor(code: string, hasFinalFailures: boolean) {
    super(code);
    // Where the system itself lets the user try several times, one failure is the last word.
    const failure =
      hasFinalFailures && code === 'authentication_failed' ? 'LAErrorAuthenticationFailed' : 'TouchIDError';
    this.name = NAMES[code] ?? failure;
    this.details = code === 'lockout' ? TOO_MANY_ATTEMPTS : code;
  }
}
