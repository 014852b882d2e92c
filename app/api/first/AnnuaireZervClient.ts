/*
 * Describes the calls under `/api/AnnuaireZerv` as a table, from which `defineClient` makes a
 * class with one method per entry. An entry's function type serves only the compiler, while its
 * parameter text places the arguments at run time. The two must therefore list the same arguments
 * in the same order.
 */
import type { Id } from '@/core/ids';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

/** The connection of a device, for the server's records. */
export interface TraceConnexion {
  application: string;
  platform: string;
  osVersion: string;
  /**
   * A null is sent as null, since `JSON.stringify` leaves out only undefined members.
   */
  clientID: string | null;
  clientVersion: string;
}

/** Changes of a professional's preferences; what is absent stays as it is. */
export interface PreferencesPSKalyra {
  /**
   * False is sent and so differs from an absent field; undefined is dropped from the JSON and
   * counts as absent.
   */
  kalyra?: boolean;
  dematerialisation?: boolean;
  notifsMail?: boolean;
  charteValidee?: { Value: boolean };
}

export interface InvitationConfrere {
  idTechPsIdentifie: Id;
  /** Absent for somebody who isn't in the directory. */
  idTechPsCible?: Id;
  nomComplet: string;
  mail?: string;
  phone?: string;
}

/**
 * `getPSPreferencesKalyra(5)` on an instance requests
 * `/api/AnnuaireZerv/GetPSPreferencesKalyra?value=5`, while an argument for `:body` becomes the
 * JSON content.
 */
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
