export {};

declare module '@/core/navigation/routes' {
  interface Routes {
    ChoixPatient: undefined;
    FileActive: undefined;

    InvitationColleague: undefined;
  }
}
