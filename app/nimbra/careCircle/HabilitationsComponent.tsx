import { useState } from 'react';

import { getPatientHabilitationsLabel, isEditPatientHabilitations } from '@/core/config/featureSwitchboard';
import { NavigationService } from '@/core/navigation/NavigationService';
import { TitledCard } from '@/ui/cards/TitledCard';
import { Fallback } from '@/ui/frame/Fallback';
import { RetryNotice } from '@/ui/load/RetryNotice';
import type { Habilitation } from '../services/HabilitationService.types';
import { useRights } from '../user/rights';
import { CircleMember } from './CircleMember';
import { isOfRecord } from './circle.rules';
import { useCircle } from './useCircle';

const isListed = (entry: Habilitation) => isOfRecord(entry) && !entry.IsRejected && !entry.IsExpired;

/** The card of the care circle in a patient's record. */
export function HabilitationsComponent() {
  const can = useRights();
  const { circle, load } = useCircle();
  const entries = circle.filter(isListed);
  const [hasDetails, setHasDetails] = useState(false);

  const title = getPatientHabilitationsLabel();
  const hasFailed = load.status === 'failed';
  if (entries.length === 0) {
    return hasFailed ? (
      <TitledCard title={title}>
        <RetryNotice text="Le cercle de soins n’a pas pu être chargé." onRetry={load.reload} />
      </TitledCard>
    ) : null;
  }

  const isEditable = !load.isOffline && isEditPatientHabilitations() && can.file('CanModifyPatientHabilitation');
  return (
    <TitledCard
      title={title}
      buttons={[
        isEditable && {
          glyph: 'edit',
          label: `Modifier le ${title}`,
          onPress: () => NavigationService.navigate('ChangeHabilitations'),
        },
        {
          glyph: hasDetails ? 'chevron-up' : 'chevron-down',
          label: hasDetails ? 'Masquer les détails' : 'Afficher les détails',
          onPress: () => setHasDetails(!hasDetails),
        },
      ]}
    >
      {hasFailed && <RetryNotice onRetry={load.reload} />}
      {entries.map((entry) => (
        <Fallback key={entry.Id} record={entry}>
          <CircleMember entry={entry} hasDetails={hasDetails} />
        </Fallback>
      ))}
    </TitledCard>
  );
}
