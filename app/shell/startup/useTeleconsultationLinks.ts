import { useEffect } from 'react';

import { store } from '@/core/store/storeReference';
import { openTeleconsultationLink } from '@/messagerie/visio/teleconsultationLinks';
import { links } from '@/platform/links';
import { logFailure } from '@/platform/log';

function handleOpenURL(url: string | null): void {
  if (url) store.dispatch(openTeleconsultationLink(url));
}

/** Opens the teleconsultation of the link that started the app, and of links that reach the running app. */
export function useTeleconsultationLinks(): void {
  useEffect(() => {
    // The system gives the same launch link at each call: it is read once per start, not once per login.
    links.getLaunchLink().then(handleOpenURL, logFailure('getLaunchLink'));
    return links.addListener(({ url }) => handleOpenURL(url));
  }, []);
}
