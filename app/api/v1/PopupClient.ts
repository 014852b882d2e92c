import type { Id } from '@/core/ids';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

export const PopupClient = defineClient({
  getPopupUrl: operation<(idPs: Id, tags: string[]) => null>('GET', '/api/Popup/GetPopupUrl', 'idPs tags*', {
    answer: 'none',
  }),
});
