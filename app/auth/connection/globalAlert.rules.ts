import dayjs from 'dayjs';

import type { GlobalAlert } from '@/core/store/eventSlice';
import type { GlobalAlertMessage } from '@/nimbra/services/AdminService.types';

/** The alert to show at this moment, if there is one. */
export function currentGlobalAlert(message: GlobalAlertMessage | null | undefined, now: number): GlobalAlert | null {
  if (!message?.RenderAlertTitleMobile) return null;
  const { AlertDateStart, AlertDateEnd, RenderAlertDateStart, RenderAlertDateEnd } = message;
  const start = RenderAlertDateStart && AlertDateStart ? dayjs(AlertDateStart).valueOf() : now;
  const end = RenderAlertDateEnd && AlertDateEnd ? dayjs(AlertDateEnd).valueOf() : now;
  if (!(start <= now && now <= end)) return null;
  return {
    title: message.AlertTitle,
    description: message.RenderAlertDescriptionMobile ? message.AlertDescription : null,
    color: message.AlertColor,
  };
}
