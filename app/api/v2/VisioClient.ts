import type { AccountId, Id } from '@/core/ids';
import type { InfoPs } from '../conversation.types';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

/** What a device needs to join a video room. */
export interface InfosVisio {
  jwtToken: string;
  server: string;
  /** In seconds. */
  keepAliveRate?: number;
}

export const VisioClient = defineClient({
  /** Gives the name of the video room. */
  startVisio2: operation<(idConversation: Id, source: string, auteur: { infoPsIdentifie: InfoPs }) => string>(
    'POST',
    '/api/v2/visio/{source}/{idConversation}/start-visio',
    'idConversation source :body',
    { answer: '200 text' },
  ),
  closeVisio: operation<(code: string) => null>('PUT', '/api/v2/visio/close', 'code', { answer: 'none' }),
  keepAlive: operation<(salle: { roomName: string; idTechPsIdentifie: AccountId }) => string>(
    'POST',
    '/api/v2/visio/KeepAlive',
    ':body',
    { answer: '200 text' },
  ),
  getInfosVisio: operation<(roomName: string) => InfosVisio>('GET', '/api/v2/visio/GetInfosVisio', 'roomName'),
  checkJwtToken: operation<(jeton: unknown) => unknown>('POST', '/api/v2/visio/token/check', ':body', {
    special: 401,
  }),
});
