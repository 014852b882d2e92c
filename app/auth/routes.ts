export {};

declare module '@/core/navigation/routes' {
  interface Routes {
    AuthenticationStep: undefined;
    PINCodeStep: undefined;
    CGUStep: undefined;
    enterCodePinStep: undefined;
    LoginStep: undefined;
    PasswordStep: undefined;
    ActivationCodeStep: undefined;
    DefinePasswordStep: undefined;
    EnterCodeOtpStep: undefined;
    LoginScreen: undefined;

    Portail: undefined;
  }
}
