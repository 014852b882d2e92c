import { buildTrialPage, serveTrialPage } from '../support/trialPage';

let folder: string | undefined;

export async function buildKit(): Promise<void> {
  folder = await buildTrialPage('e2e/kit/index.tsx');
}

/** Serves the built page: `/`, or `/?edition=MIRVO` for the colours of another edition. */
export function serveKit(port = 0) {
  if (!folder) throw new Error('The page must be built first.');
  return serveTrialPage(folder, port);
}
