import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { IconSexe } from '@/ui/icons/IconSexe';
import { BLACK, card, fill, row, TEXT_GREY } from '@/ui/styles/shared';
import { BadgeIdentityStatusPatient } from '../../patient/BadgeIdentityStatusPatient';
import type { PatientInCreation, PatientVigilance } from '../../services/CreatePatientService.types';
import { useRights } from '../../user/rights';
import { FormButton } from '../blocks/formParts';
import { CONSULTER_DOSSIER, getActionVigilanceFromKey, type VigilanceKey } from './actionsVigilance';
import { getCandidateActions, type Piece, revealBirth, revealingSearchCriteria } from './vigilance.rules';

interface VigilanceItemProps {
  candidate: PatientVigilance;
  draft: PatientInCreation;
  isExtended: boolean;
  /** False when the patient is needed for a message. */
  isNimbra: boolean;
  onPress: (key: VigilanceKey) => void;
}

const draw = (pieces: Piece[]) =>
  pieces.map(({ text, isFound }, index) => (
    <Text key={index} style={isFound && styles.found}>
      {text}
    </Text>
  ));

export function VigilanceItem({ candidate, draft, isExtended, isNimbra, onPress }: VigilanceItemProps) {
  const canUseBrisDeGlace = useRights().user('CanUseBrisDeGlace');
  const { BirthFirstName, BirthLastName, FirstName, LastName, Sex } = candidate;
  const name = `${BirthFirstName} ${BirthLastName}`;
  const criteria = isExtended ? draft : null;
  const keys = getCandidateActions(candidate, {
    isExtended,
    canUseBrisDeGlace,
    isIDCardValidated: Boolean(draft.IsIDCardValidated),
  });

  return (
    <View role="group" aria-label={name} style={styles.card}>
      <View style={styles.line}>
        <Text style={styles.name}>
          {draw(revealingSearchCriteria(BirthFirstName, criteria?.BirthFirstName))}{' '}
          {draw(revealingSearchCriteria(BirthLastName, criteria?.BirthLastName))}
        </Text>
        <BadgeIdentityStatusPatient patientIdentityStatus={candidate.IdentityStatus || 'PROV'} />
      </View>
      <View style={styles.line}>
        <IconSexe code={Sex} size={18} color={Sex && Sex === criteria?.Sexe ? COLORS.DANGER_COLOR : TEXT_GREY} />
        <Text style={styles.text}>
          Identité utilisée : {FirstName || BirthFirstName} {LastName || BirthLastName}
        </Text>
      </View>
      <View style={styles.line}>
        <Text numberOfLines={2} style={styles.text}>
          {draw(revealBirth(candidate, criteria))}
        </Text>
      </View>
      {keys.length === 0 && <FormButton label="Aucune action possible" disabled style={styles.button} />}
      {keys.map((key, index) => {
        const action = getActionVigilanceFromKey(key);
        if (!action) return null;
        const label = key === CONSULTER_DOSSIER && !isNimbra ? 'Sélectionner le dossier' : action.message;
        const color = index === 0 ? action.backgroundColor : COLORS.DANGER_COLOR;
        return (
          <FormButton
            key={key}
            label={label}
            accessibilityHint={name}
            icon={action.icon}
            color={color}
            onPress={() => onPress(key)}
            style={styles.button}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...card, gap: 6, marginHorizontal: 10, marginBottom: 10, padding: 12 },
  line: { ...row, alignItems: 'center', gap: 8 },
  name: { flexShrink: 1, fontSize: 17, fontWeight: 'bold', color: BLACK },
  text: { ...fill, color: BLACK },
  found: { color: COLORS.DANGER_COLOR },
  button: { margin: 0 },
});
