import { getAppConfig } from '@/core/config/appConfig';
import { isUnderAddress } from '../services/isUnderAddress';
import type { LienWidget } from './portailSlice';

const { liens, portail } = getAppConfig();

/**
 * The portal's pages are those on the server of the environment's widget page. Without a widget page there are none.
 */
function isPortalPage(address: string, path: string): boolean {
  const { PORTAIL_WIDGETS: widgets = '' } = liens;
  return URL.canParse(widgets) && isUnderAddress(address, `https://${new URL(widgets).host}/${path}`);
}

export const isSignedInAddress = (address: string) => isPortalPage(address, portail.ARTEFACT_ID);

export const isErrorPage = (address: string) => isPortalPage(address, portail.ERROR);

/** Only the portal's own pages load inside it: no address bar would tell the user whose page he sees. */
export const shouldStartLoadHandler = (address: string) =>
  isSignedInAddress(address) || isPortalPage(address, portail.WIDGETS);

/** Servers write this field with a small letter or with a capital. */
export const getLienLabel = ({ libelle, Libelle }: LienWidget) => Libelle || libelle || '';

export const isCreationPatient = ({ libelle, Libelle }: LienWidget) =>
  [libelle, Libelle].includes('Ajouter un patient');
