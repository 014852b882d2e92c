import { isOnServerOf } from '@/auth/services/isUnderAddress';
import { TokenService } from '@/auth/services/TokenService';
import { getAppConfig } from '@/core/config/appConfig';
import { getValueFromUrl } from '@/core/helpers/urls';
import { openLink } from '@/core/store/openLink';
import type { AppThunk } from '@/core/store/storeReference';
import { openableAddress } from '@/platform/links';
import { startTeleconsultation } from '../../visio/startTeleconsultation';
import { startVisioAction } from '../../visio/visioActions';

const { baseAddress, liens } = getAppConfig();

/**
 * Whether a link leads to the call of its conversation. One to a meeting on another service opens as a page: the call
 * would ring at all members.
 */
const isOwnCall = (url: string): boolean =>
  url.includes('/kelpra/visio.aspx') ||
  (url.includes('/visio') && isOnServerOf(url, Object.values({ ...baseAddress, ...liens })));

/** Opens a link from a message. */
export const openThreadLink =
  (url: string): AppThunk =>
  (dispatch) => {
    if (!openableAddress(url)) return;
    const idTeleconsultation = url.includes('/teleconsultation/visio') && getValueFromUrl('visio', url);
    if (idTeleconsultation) void dispatch(startTeleconsultation(idTeleconsultation, ''));
    else if (isOwnCall(url)) void dispatch(startVisioAction(null));
    else void dispatch(openLink(() => TokenService.openLinkWithTokenIfNeeded(url)));
  };
