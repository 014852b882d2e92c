import { StyleSheet, Text, View } from 'react-native';

import { generateLabelForPS, type PsToLabel } from '@/annuaire/nomenclature/generateLabelForPS';
import { COLORS } from '@/core/config/colors';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { WorkflowType } from '@/core/workflowTypes';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { fill, row, WHITE } from '@/ui/styles/shared';
import { blockStyles } from './blockStyles';
import { useWorkflow } from './useWorkflow';

const PLACEHOLDERS: Record<WorkflowType, string> = {
  'create-conversation': 'Membres',
  'edit-conversation': 'Membres',
  'create-mss': 'Destinataires',
  'create-mss-patient': 'Destinataires',
  'create-courrier-ps': 'Destinataires',
  'create-demande-appui': 'Équipe ressource',
  'edit-demande-appui': 'Équipe ressource',
  'create-teleexpertise': 'Expert',
  'edit-teleexpertise': 'Expert',
};

/** Shows the recipients. A press opens the screen that chooses them. */
export function DestinatairesNewConv({ destinataires = [] }: { destinataires?: readonly PsToLabel[] }) {
  const type = useWorkflow('type');
  const isOptional = Boolean(useWorkflow('share')?.toPsSoftware);
  const placeholder = type ? PLACEHOLDERS[type] + (isOptional ? '' : ' *') : '';
  const names = destinataires.map((destinataire) => generateLabelForPS(destinataire).nomPrenom.trim());

  return (
    <Touchable
      label={`À : ${names.join(', ') || placeholder}`}
      onPress={() => NavigationService.push({ name: 'ModuleRecherchePS' })}
      style={blockStyles.line}
    >
      <Text style={blockStyles.name}>À : </Text>
      <View style={styles.chips}>
        {names.length === 0 && <Text style={blockStyles.placeholder}>{placeholder}</Text>}
        {names.map((name, index) => (
          <View key={index} style={styles.chip}>
            <Text style={styles.name}>{name}</Text>
          </View>
        ))}
      </View>
      <Glyph name="plus-circle" solid size={20} color={COLORS.PRIMARY_DARKER_COLOR} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  chips: { ...fill, ...row, flexWrap: 'wrap', gap: 6, paddingVertical: 8 },
  chip: {
    flexShrink: 1,
    paddingVertical: 5,
    paddingHorizontal: 10,
    borderRadius: 15,
    backgroundColor: COLORS.PRIMARY_DARKER_COLOR,
  },
  name: { color: WHITE },
});
