import type { Id, OwnId } from '@/core/ids';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

/** A connection from a device, as the server records it. */
export interface TraceConnexion {
  application: string;
  platform: string;
  osVersion: string;
  clientID: string | null;
  clientVersion: string;
}

/** Changes to a professional's preferences. Fields that are absent stay as they are. */
export interface PreferencesPSKalyra {
  kalyra?: boolean;
  dematerialisation?: boolean;
  notifsMail?: boolean;
  charteValidee?: { Value: boolean };
}

export interface InvitationConfrere {
  idTechPsIdentifie: OwnId;
  /** Absent for somebody who isn't in the directory. */
  idTechPsCible?: Id;
  nomComplet: string;
  mail?: string;
  phone?: string;
}

export const AnnuaireZervClient = defineClient({
  getPSPreferencesKalyra: operation<(value: Id) => unknown>('GET', '/api/AnnuaireZerv/GetPSPreferencesKalyra', 'value'),
  addTraceConnexion: operation<(trace: TraceConnexion) => null>(
    'POST',
    '/api/AnnuaireZerv/AddTraceConnexion',
    ':body',
    { answer: 'none' },
  ),
  mAJPreferencesPSKalyra: operation<(preferences: PreferencesPSKalyra) => null>(
    'POST',
    '/api/AnnuaireZerv/MAJPreferencesPSKalyra',
    ':body',
    { answer: 'none' },
  ),
  updatePsPassword: operation<(login: string, newPassword: string, oldPassword: string) => null>(
    'POST',
    '/api/AnnuaireZerv/UpdatePsPassword',
    'login newPassword oldPassword',
    { answer: 'none' },
  ),
  authenticateUser: operation<(user: unknown) => unknown>('POST', '/api/AnnuaireZerv/AuthenticateUser', ':body'),
  sendInvitationConfrere: operation<(invitation: InvitationConfrere) => null>(
    'POST',
    '/api/AnnuaireZerv/SendInvitationConfrere',
    ':body',
    { answer: 'none' },
  ),
});
