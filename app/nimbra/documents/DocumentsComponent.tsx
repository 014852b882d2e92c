import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { OfflineComponent } from '@/ui/frame/OfflineComponent';
import { LoadedList } from '@/ui/load/LoadedList';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { NewPickerComponent } from '@/ui/pickers/NewPickerComponent';
import { BLACK, fill, middle, row, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { setPatientDocuments } from '../patient/patientSlice';
import { usePatientLoad } from '../patient/useOpenPatient';
import { AttachmentService } from '../services/AttachmentService';
import { PatientService } from '../services/PatientService';
import { buildFilters, type DocumentFilter, filterDisplayedDocuments, getAllLabel } from './documentFilters.rules';
import { DocumentLineComponent } from './DocumentLineComponent';
import { openCategory } from './openCategory';
import { SendDocFABComponent } from './SendDocFABComponent';
import { useSendMode } from './useSendMode';

const TEXTS = { empty: 'Aucun document à afficher', failed: 'Les documents n’ont pas pu être chargés.' };

/** The record's tab of documents. */
export function DocumentsComponent() {
  const documents = useCommonSelector(({ patient }) => patient.patientDocuments);
  const load = usePatientLoad({
    name: 'getDocs',
    ask: async (patientId) => (await new PatientService().GetPatientDocuments(patientId)).data,
    storeWith: setPatientDocuments,
    refreshOn: 'documentRefresh',
  });
  const categories = useLoad({
    name: 'getCompleteCategories',
    ask: async () => (await new AttachmentService().GetCategories())?.data,
    refreshOn: 'documentRefresh',
    isQuiet: true,
  });

  // Each new answer resets the filter, so that all documents are shown.
  const [view, setView] = useState<{ answer: unknown; filter?: DocumentFilter }>({ answer: load.value });
  if (view.answer !== load.value) setView({ answer: load.value });
  const displayed = filterDisplayedDocuments(documents, view.filter);
  const { sendOption, selectedIds, startSendWithFabButton, leaveSendMode, selectDoc, sendDocument } = useSendMode(
    displayed,
    view,
  );

  const chooseFilter = () =>
    openCategory(buildFilters(documents, categories.value ?? []), (filter) =>
      setView(({ answer }) => ({ answer, filter })),
    );

  if (load.isOffline) return <OfflineComponent />;
  return (
    <View style={fill}>
      {sendOption && <Text style={styles.title}>Sélectionner des éléments</Text>}
      {!sendOption && load.value && (
        <NewPickerComponent
          label="Filtrer les documents"
          placeholder={view.filter?.Label ?? getAllLabel(documents.length)}
          onPress={chooseFilter}
          style={styles.picker}
        />
      )}
      {load.value && categories.status === 'failed' && (
        <RetryNotice text="Les catégories n’ont pas pu être chargées." onRetry={categories.reload} />
      )}
      <LoadedList
        load={load}
        items={displayed}
        getKey={({ Id }, index) => String(Id ?? `at ${index}`)}
        renderItem={(doc) => (
          <DocumentLineComponent
            doc={doc}
            sendOption={sendOption}
            isSelected={selectedIds.has(doc.Id)}
            onPressLine={selectDoc}
          />
        )}
        texts={TEXTS}
        contentContainerStyle={styles.cards}
      />
      {sendOption && (
        <View style={styles.bar}>
          <BarButton text="Annuler" color={COLORS.DANGER_COLOR} onPress={leaveSendMode} />
          <BarButton text={`Envoyer (${selectedIds.size})`} color={COLORS.PRIMARY_COLOR} onPress={sendDocument} />
        </View>
      )}
      <SendDocFABComponent onPressOption={startSendWithFabButton} />
    </View>
  );
}

function BarButton({ text, color, onPress }: { text: string; color: string; onPress: () => void }) {
  return (
    <Touchable label={text} onPress={onPress} style={[styles.button, { backgroundColor: color }]}>
      <Text style={styles.buttonText}>{text}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  title: { paddingVertical: 22, fontSize: 18, fontWeight: 'bold', textAlign: 'center', color: BLACK },
  picker: { position: 'relative' },
  // Leaves room below the last card, so that it can be scrolled above the two round buttons.
  cards: { paddingBottom: 170 },
  bar: {
    ...row,
    gap: 10,
    paddingTop: 12,
    paddingRight: 80,
    paddingBottom: 26,
    paddingLeft: 10,
    backgroundColor: WHITE,
  },
  button: { ...fill, ...middle, minHeight: TOUCH_SIZE, borderRadius: TOUCH_SIZE / 2 },
  buttonText: { fontSize: 16, fontWeight: 'bold', color: WHITE },
});
