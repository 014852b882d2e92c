import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { sollicitationEquipeRessource } from '@/core/config/featureSwitchboard';
import { type EQUIPE_RESSOURCE, NOUVELLE_CONVERSATION, TELE_EXPERTISE, type WorkflowType } from '@/core/workflowTypes';
import { Touchable } from '@/ui/buttons/Touchable';
import { BLACK, middle, PALE_GREY, row, TOUCH_SIZE } from '@/ui/styles/shared';
import type { PsSuggestion } from '../lists/listes.rules';
import { SelectionMark } from './SelectionMark';

export type TypeDemande = typeof TELE_EXPERTISE | typeof EQUIPE_RESSOURCE;

interface DemanderExpertiseProps {
  /** Whether the panel is about an expert or about a resource team. */
  typeWorkflow: TypeDemande;
  /** The type of message being created. */
  workflowCurrentName?: WorkflowType;
  ps: PsSuggestion;
  selectPS: () => void;
  psSelected: boolean;
  onDemande: () => void;
}

/** The panel below an expert or a resource team: what they offer, and the buttons to write to them or to ask them. */
export function DemanderExpertiseEquipeRessource(props: DemanderExpertiseProps) {
  const { typeWorkflow, workflowCurrentName, ps, selectPS, psSelected, onDemande } = props;
  const request = typeWorkflow === TELE_EXPERTISE ? 'Demander une téléexpertise' : sollicitationEquipeRessource;
  const detail = typeWorkflow === TELE_EXPERTISE ? ps.detailTeleExpertise : ps.detailEquipeResource;
  const caption = psSelected ? 'Désélectionner' : 'Sélectionner';

  return (
    <View style={styles.panel}>
      {detail ? <Text style={styles.detail}>{`"${detail}"`}</Text> : null}
      <Touchable label={request} onPress={() => onDemande()} style={[styles.button, styles.request]}>
        <Text style={[styles.caption, styles.bold]}>{request}</Text>
      </Touchable>
      {workflowCurrentName === NOUVELLE_CONVERSATION && !ps.msContactTeleExpertiseOnly && (
        <Touchable label={caption} onPress={() => selectPS()} style={styles.button}>
          <SelectionMark isSelected={psSelected} />
          <Text style={styles.caption}>{caption}</Text>
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { alignItems: 'center', gap: 6, padding: 10, backgroundColor: PALE_GREY },
  detail: { fontStyle: 'italic', textAlign: 'center', color: BLACK },
  button: { ...row, ...middle, gap: 6, minHeight: TOUCH_SIZE, paddingHorizontal: 16 },
  request: { borderRadius: 22, backgroundColor: COLORS.SOLLICITATION_COLOR },
  bold: { fontWeight: 'bold' },
  caption: { fontSize: 15, color: BLACK },
});
