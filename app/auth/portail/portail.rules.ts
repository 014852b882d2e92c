import { getAppConfig } from '@/core/config/appConfig';
import { isUnderAddress } from '../services/isUnderAddress';
import type { LienWidget } from './portailSlice';

const { liens, portail } = getAppConfig();

/** The portal is the server of the environment's widget page: without that page, no address is the portal's. */
function isPortalPage(address: string, path: string): boolean {
  const { PORTAIL_WIDGETS: widgets = '' } = liens;
  return URL.canParse(widgets) && isUnderAddress(address, `https://${new URL(widgets).host}/${path}`);
}

export const isSignedInAddress = (address: string) => isPortalPage(address, portail.ARTEFACT_ID);

export const isErrorPage = (address: string) => isPortalPage(address, portail.ERROR);

/** Whether a page may load inside the portal, where no address bar says whose it is. */
export const shouldStartLoadHandler = (address: string) =>
  isSignedInAddress(address) || isPortalPage(address, portail.WIDGETS);

/** Servers write the label's name either way. */
export const getLienLabel = ({ libelle, Libelle }: LienWidget) => Libelle || libelle || '';

export const isCreationPatient = ({ libelle, Libelle }: LienWidget) =>
  [libelle, Libelle].includes('Ajouter un patient');
