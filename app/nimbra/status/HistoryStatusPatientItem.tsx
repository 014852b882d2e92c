import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { FilterDatePatientSlash } from '@/core/dates';
import { getTrigram, writeAuthor } from '@/core/helpers/texts';
import { RoundButtonFontAwesome5Component } from '@/ui/buttons/RoundButtonFontAwesome5Component';
import { Touchable } from '@/ui/buttons/Touchable';
import { WideButton } from '@/ui/buttons/WideButton';
import { CardItemComponent } from '@/ui/cards/CardItemComponent';
import { VignettePs } from '@/ui/cards/VignettePs';
import { BLACK, fill, row, TEXT_GREY, WHITE } from '@/ui/styles/shared';
import type { PatientStatus } from '../services/PatientStatusService.types';
import { describeActor } from '../sharing/describeActor';
import { useRights } from '../user/rights';
import { writeExpertises } from './status.rules';

interface HistoryItemProps {
  statusData: PatientStatus;
  onEdit: () => void;
  deletePatientStatus: (statusId: number, structureId: number) => unknown;
}

function writeLastUpdate({ LastUpdateDate, UpdaterConnectedUser, LastUpdateUser }: PatientStatus): string {
  const when = `Dernière modifications : le ${FilterDatePatientSlash(LastUpdateDate)}`;
  if (!UpdaterConnectedUser) return when;
  const actor = describeActor(UpdaterConnectedUser, LastUpdateUser, {
    nameOf: ({ LastName, FirstName }) => getTrigram(LastName, FirstName),
  });
  return `${when}\n par ${actor}`;
}

export function HistoryStatusPatientItem({ statusData: status, onEdit, deletePatientStatus }: HistoryItemProps) {
  const can = useRights();
  const [isOpen, setIsOpen] = useState(false);
  const { Id, AffectedUser, CreateUser, Motif, PatientStatusTypeLabel: type } = status;
  const period = [status.StartDate, status.EndDate].filter(Boolean).map(FilterDatePatientSlash).join(' - ');
  const expertises = writeExpertises(status);
  const canDelete = can.file('CanModifyPatientHabilitation') && can.file('CanDeletePatientStatus');

  return (
    <CardItemComponent style={styles.card}>
      <View style={styles.line}>
        <Touchable
          label={[type, expertises, period, writeAuthor('saisi', CreateUser?.LastName, CreateUser?.FirstName)]}
          aria-expanded={isOpen}
          onPress={() => setIsOpen(!isOpen)}
          style={[fill, styles.line]}
        >
          <VignettePs
            lastName={CreateUser?.LastName}
            firstName={CreateUser?.FirstName}
            size={40}
            backgroundColor={COLORS.INFO_COLOR}
          />
          <View style={fill}>
            <Text style={styles.type}>{type}</Text>
            {!!expertises && <Text>{expertises}</Text>}
            <Text style={styles.grey}>{period}</Text>
          </View>
        </Touchable>
        <RoundButtonFontAwesome5Component
          label={`Modifier le statut ${type ?? ''}`}
          name="edit"
          size={20}
          color={WHITE}
          backgroundColor={COLORS.PRIMARY_COLOR}
          onPress={onEdit}
          style={styles.edit}
        />
      </View>
      {isOpen && (
        <>
          {!!Motif?.Label && <Text>Motif : {[Motif.Label, status.AutreMotif].filter(Boolean).join(' - ')}</Text>}
          {!!status.Commentaire && <Text>Commentaire : {status.Commentaire}</Text>}
          {!!status.LastUpdateDate && <Text style={styles.grey}>{writeLastUpdate(status)}</Text>}
          {canDelete && !!Id && AffectedUser && (
            <WideButton
              text="Supprimer"
              color={COLORS.DANGER_COLOR}
              onPress={() => deletePatientStatus(Id, AffectedUser.Id)}
            />
          )}
        </>
      )}
    </CardItemComponent>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8, marginBottom: 0, padding: 10 },
  line: { ...row, alignItems: 'center', gap: 10 },
  type: { fontSize: 16, fontWeight: 'bold', color: BLACK },
  grey: { color: TEXT_GREY },
  edit: { alignSelf: 'center' },
});
