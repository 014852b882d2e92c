/*
 * Adds the directory's screens and their parameters to the app's route types.
 */
import type { PsSuggestion } from './lists/listes.rules';

declare module '@/core/navigation/routes' {
  interface Routes {
    ChoixPatient: undefined;
    FileActive: undefined;

    InvitationColleague: { selectedPs?: PsSuggestion } | undefined;
  }
}
