import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { patientDocumentsDeleteDuration } from '@/core/config/featureSwitchboard';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { RoundButtonFontAwesome5Component } from '@/ui/buttons/RoundButtonFontAwesome5Component';
import { BLACK, fill, row, WHITE } from '@/ui/styles/shared';
import { DocumentHelper, getOpeningKey } from '../files/DocumentHelper';
import type { Attachment, AttachmentFile } from '../services/AttachmentService.types';
import { useRights } from '../user/rights';
import { canDelete } from './document.rules';

interface DisplayDocProps {
  documentFetched: Attachment | AttachmentFile;
  askToDelete: () => void;
}

/** Shows the file of a stored document, or one that was just chosen. */
export function DisplayDocComponent({ documentFetched: file, askToDelete }: DisplayDocProps) {
  const dispatch = useCommonDispatch();
  const hasRight = useRights().file('CanDeletePatientDocument');
  const delay = useCommonSelector(patientDocumentsDeleteDuration);
  const account = useCommonSelector(({ userConnectionInfos: user }) => user.idTechPsIdentifie ?? user.idTechPs);

  return (
    <View style={styles.line}>
      <Text style={styles.name}>Fichier : {'data' in file ? file.name : file.FileName}</Text>
      <RoundButtonFontAwesome5Component
        label="Ouvrir le fichier"
        name="eye"
        size={20}
        color={WHITE}
        backgroundColor={COLORS.PRIMARY_COLOR}
        opening={getOpeningKey(file)}
        onPress={() => void new DocumentHelper().openDocument(file, dispatch)}
      />
      {canDelete('data' in file ? undefined : file, { hasRight, account, delay }) && (
        <RoundButtonFontAwesome5Component
          label="Supprimer le document"
          name="trash"
          size={20}
          color={WHITE}
          backgroundColor={COLORS.DANGER_COLOR}
          onPress={askToDelete}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { ...row, alignItems: 'center', gap: 10, paddingLeft: 10 },
  name: { ...fill, fontSize: 16, color: BLACK },
});
