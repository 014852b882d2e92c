import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';

import { STATUT_CONNECTION, type StatutConnection } from '../constants';
import { calculStatut, getIdTechPs, type PsIdentifie } from '../presence/presence.rules';
import type { InfosStatutPs } from '@/api/professionnel.types';
import { _isStatut } from '@/core/config/featureSwitchboard';
import { isSameId } from '@/core/ids';
import { useCommonSelector } from '@/core/store/hooks';
import { Glyph } from '@/ui/icons/Glyph';
import { middle, WHITE } from '@/ui/styles/shared';
import { getInitialesFromPs } from './initiales.rules';
import { VignettePsConversation } from './VignettePsConversation';

type VignetteProps = ComponentProps<typeof VignettePsConversation>;
type Ps = PsIdentifie &
  Partial<InfosStatutPs> & { Statut?: StatutConnection; statut?: StatutConnection; IdTechPs?: string | number };

interface VignettePsOnlineProps extends Omit<VignetteProps, 'ps' | 'children'> {
  ps: VignetteProps['ps'] & Ps;
}

const { STATUT_ABSENT, STATUT_EN_LIGNE, STATUT_IGNORE, STATUT_USER_INACTIF } = STATUT_CONNECTION;
const { STATUT_USER_ACTIF_Kalyra, STATUT_USER_ACTIF_MSSante } = STATUT_CONNECTION;

interface Marker {
  color: string;
  label: string;
  /** Whether the professional isn't online now but was lately. */
  isRecent?: boolean;
}

const GREEN = '#85be55';
const RECENT: Marker = { color: GREEN, label: 'Actif récemment', isRecent: true };
const MARKERS: Record<StatutConnection, Marker | null> = {
  [STATUT_EN_LIGNE]: { color: GREEN, label: 'En ligne' },
  [STATUT_ABSENT]: { color: '#df6c4c', label: 'Absent' },
  [STATUT_USER_ACTIF_Kalyra]: RECENT,
  [STATUT_USER_ACTIF_MSSante]: RECENT,
  [STATUT_USER_INACTIF]: { color: '#ababab', label: 'Inactif' },
  [STATUT_IGNORE]: null,
};

/** Updates the stored status by the live events, because people come and go after the record was loaded. */
function followPresence(known: StatutConnection, isOnline: boolean): StatutConnection {
  if (known === STATUT_ABSENT) return known;
  if (isOnline) return STATUT_EN_LIGNE;
  return known === STATUT_EN_LIGNE ? STATUT_USER_ACTIF_Kalyra : known;
}

/** A professional's presence, if it is known. */
function useMarker(ps: Ps): Marker | null {
  const hasStatut = useCommonSelector(_isStatut);
  const id = ps.IdTechPs ?? getIdTechPs(ps);
  const isOnline = useCommonSelector(({ conversation }) =>
    conversation.IdPsOnlinelist.some((online) => isSameId(online, id)),
  );
  const known = ps.Statut || ps.statut || calculStatut({ ...ps, idTechPS: String(id) }, id, []);
  const statut = followPresence(known, isOnline);
  if (hasStatut) return MARKERS[statut];
  return isOnline ? MARKERS[STATUT_EN_LIGNE] : null;
}

/** The presence in words. A control around the initials has a label of its own, which needs it. */
export const usePresence = (ps: Ps): string | undefined => useMarker(ps)?.label;

/** A professional's initials, with his presence at the corner. */
export function VignettePsOnline({ ps, ...vignette }: VignettePsOnlineProps) {
  const marker = useMarker(ps);
  // A screen reader gets the disc as one picture: its name also tells the presence.
  const libelle = [ps.libelle || ps.Libelle, marker?.label].filter(Boolean).join(', ');
  const initiales = ps.initiales || getInitialesFromPs(ps);

  return (
    <VignettePsConversation {...vignette} ps={{ ...ps, initiales, libelle }}>
      {marker && (
        <View aria-hidden style={[styles.marker, { backgroundColor: marker.color }]}>
          {marker.isRecent && <Glyph name="clock" size={9} color={WHITE} />}
        </View>
      )}
    </VignettePsConversation>
  );
}

const styles = StyleSheet.create({
  marker: { ...middle, position: 'absolute', right: -3, bottom: -3, width: 13, height: 13, borderRadius: 7 },
});
