import { useEffect } from 'react';

import { showToast } from '@/core/GenericFunctions';
import { getParameterFromUrl, getValueFromUrl } from '@/core/helpers/urls';
import { store } from '@/core/store/storeReference';
import { startTeleconsultation } from '@/messagerie/visio/startTeleconsultation';
import { setInfosTeleconsult, setPreviousUrl } from '@/messagerie/visio/visioSlice';
import { links } from '@/platform/links';

function startVisioFromUrlIfConnected(idTeleconsultation: string, idParticipant: string): void {
  if (store.getState().userConnectionInfos.idTechPs) {
    void store.dispatch(startTeleconsultation(idTeleconsultation, idParticipant));
    return;
  }
  // The portal starts it after the connection.
  store.dispatch(setInfosTeleconsult({ idTeleconsultation, idParticipant }));
  showToast('Connectez vous pour pouvoir rejoindre la conversation vidéo.');
}

function handleOpenURL({ url }: { url: string }): void {
  const idTeleconsultation = getValueFromUrl('teleconsultation', url);
  if (idTeleconsultation) startVisioFromUrlIfConnected(idTeleconsultation, getParameterFromUrl('idParticipant', url));
}

/** Joins the teleconsultation of a link that reaches the running app. */
export function useTeleconsultationLinks(): void {
  useEffect(() => {
    const remove = links.addListener(handleOpenURL);
    return () => {
      remove();
      store.dispatch(setPreviousUrl(null));
    };
  }, []);
}
