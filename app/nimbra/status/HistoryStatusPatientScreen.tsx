import { useState } from 'react';
import { View } from 'react-native';

import { isSameId } from '@/core/ids';
import type { ScreenProps } from '@/core/navigation/routes';
import { ShownError } from '@/core/store/plainAction';
import { LoadedList } from '@/ui/load/LoadedList';
import { commonStyles } from '@/ui/styles/commonStyles';
import { usePatientLoad, usePatientSubmit } from '../patient/useOpenPatient';
import { PatientStatusService } from '../services/PatientStatusService';
import type { PatientStatus } from '../services/PatientStatusService.types';
import { HistoryStatusPatientItem } from './HistoryStatusPatientItem';

const CHANGED_MEANWHILE = 'Ce statut vient d’être modifié. Il n’a pas été supprimé. Veuillez vérifier son contenu.';

const service = new PatientStatusService();

/** Lists every status that the open record has had. */
export function HistoryStatusPatientScreen({ navigation }: ScreenProps<'HistoryStatus'>) {
  const { submit } = usePatientSubmit();
  const [deletedIds, setDeletedIds] = useState<unknown[]>([]);
  const load = usePatientLoad({
    name: 'getPatientStatusesForHistoric',
    ask: async (patientId) => (await service.getPatientStatusesForHistoric(patientId)).data,
    refreshOn: 'patientStatusRefresh',
  });

  const deletePatientStatus = (statusId: number, structureId: number) =>
    submit({
      name: 'deletePatientStatus',
      confirm: { title: "Souhaitez-vous vraiment supprimer cet élément de l'historique ?", option: 'Confirmer' },
      send: async (patientId) => {
        const find = (statuses?: PatientStatus[] | null) => statuses?.find(({ Id }) => isSameId(Id, statusId));
        const newest = find((await service.getPatientStatusesForHistoric(patientId)).data);
        if (newest && newest.LastUpdateDate !== find(load.value)?.LastUpdateDate)
          throw new ShownError(CHANGED_MEANWHILE);
        return service.deletePatientStatus(patientId, statusId, structureId);
      },
      success: 'Le statut a été correctement supprimé.',
      refreshes: 'patientStatusRefresh',
      onDone: () => setDeletedIds((ids) => [...ids, statusId]),
    });

  return (
    <View style={commonStyles.container}>
      <LoadedList
        load={load}
        items={load.value?.filter(({ Id }) => !deletedIds.includes(Id)) ?? []}
        getKey={({ Id }) => String(Id)}
        renderItem={(status) => (
          <HistoryStatusPatientItem
            statusData={status}
            onEdit={() => navigation.isFocused() && navigation.push('PatientStatusDetail', { status })}
            deletePatientStatus={deletePatientStatus}
          />
        )}
        texts={{ empty: "Le patient n'a pas de statut renseigné." }}
      />
    </View>
  );
}
