import { useEffect } from 'react';

import { store } from '@/core/store/storeReference';
import { openTeleconsultationLink } from '@/messagerie/visio/teleconsultationLinks';
import { links } from '@/platform/links';
import { logError } from '@/platform/log';

function handleOpenURL(url: string | null): void {
  if (url) store.dispatch(openTeleconsultationLink(url));
}

/** Joins the teleconsultation of the link that started the app, and of those that reach it while it runs. */
export function useTeleconsultationLinks(): void {
  useEffect(() => {
    // The system keeps giving the launch link: it is asked once for each root, never for each login.
    links.getLaunchLink().then(handleOpenURL, (error: unknown) => logError('getLaunchLink', error));
    return links.addListener(({ url }) => handleOpenURL(url));
  }, []);
}
