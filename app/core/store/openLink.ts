import { plainAction } from './plainAction';

/** Opens a link in the given way, and tells the person when that fails. */
export const openLink = (open: () => Promise<unknown>) =>
  plainAction({ name: 'openLink', failure: "Impossible d'ouvrir le lien." }, open);
