import { kalyraApis } from '@/api/ApiFactory';
import type { InvitationConfrere, PreferencesPSKalyra, TraceConnexion } from '@/api/v1/AnnuaireZervClient';

export const AnnuaireZervService = {
  addTraceConnexion: (trace: TraceConnexion) => kalyraApis.annuaireZerv.addTraceConnexion(trace),
  majPreferencePSKalyra: (preferences: PreferencesPSKalyra) =>
    kalyraApis.annuaireZerv.mAJPreferencesPSKalyra(preferences),
  sendInvitationConfrere: (invitation: InvitationConfrere) =>
    kalyraApis.annuaireZerv.sendInvitationConfrere(invitation),
};
