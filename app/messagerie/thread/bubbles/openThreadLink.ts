import { TokenService } from '@/auth/services/TokenService';
import { getValueFromUrl } from '@/core/helpers/urls';
import { openLink } from '@/core/store/openLink';
import type { AppThunk } from '@/core/store/storeReference';
import { openableAddress } from '@/platform/links';
import { startTeleconsultation } from '../../visio/startTeleconsultation';
import { startVisioAction } from '../../visio/visioActions';

/** Opens a link from a message. */
export const openThreadLink =
  (url: string): AppThunk =>
  (dispatch) => {
    if (!openableAddress(url)) return;
    const idTeleconsultation = url.includes('/teleconsultation/visio') && getValueFromUrl('visio', url);
    if (idTeleconsultation) void dispatch(startTeleconsultation(idTeleconsultation, ''));
    else if (url.includes('/visio')) void dispatch(startVisioAction(null));
    else void dispatch(openLink(() => TokenService.openLinkWithTokenIfNeeded(url)));
  };
