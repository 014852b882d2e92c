import dayjs from 'dayjs';

import type { GlobalAlert } from '@/core/store/eventSlice';

/** What the administrator wants everybody to read, and when. */
export interface GlobalAlertMessage {
  AlertTitle: string;
  AlertDescription?: string | null;
  AlertColor?: string | null;
  AlertDateStart?: string | null;
  AlertDateEnd?: string | null;
  RenderAlertTitleMobile?: boolean;
  RenderAlertDescriptionMobile?: boolean;
  /** Without them the dates don't count. */
  RenderAlertDateStart?: boolean;
  RenderAlertDateEnd?: boolean;
}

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
