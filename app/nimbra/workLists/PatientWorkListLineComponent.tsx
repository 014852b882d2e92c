import { memo } from 'react';
import { Text } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { FilterDatePatientSlash } from '@/core/dates';
import { ConstructBirthPlace } from '@/core/GenericFunctions';
import { getIconForSexe, nameSexe } from '@/core/helpers/patients';
import { getAccount } from '@/core/store/currentAccount';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { WideButton } from '@/ui/buttons/WideButton';
import { LineCard } from '@/ui/cards/LineCard';
import { Glyph } from '@/ui/icons/Glyph';
import { TEXT_GREY } from '@/ui/styles/shared';
import type { Patient } from '../services/PatientService.types';
import type { WorkListPatient } from '../services/WorklistService.types';
import { openListedPatient } from './openListedPatient';
import { isInCareCircle } from './workList.rules';

interface LineProps {
  patient: WorkListPatient;
  removePatient: (entry: WorkListPatient) => void;
  /** Called for a patient whose care circle doesn't include the user. */
  askAccess: (patient: Patient) => void;
}

/** A dark orange that can be read in every edition: the colour of one edition would be too light. */
const OUTSIDE_COLOR = '#e65100';

// Memoised, because the list renders its lines again whenever the filter changes.
export const PatientWorkListLineComponent = memo(function Line({
  patient: entry,
  removePatient,
  askAccess,
}: LineProps) {
  const dispatch = useCommonDispatch();
  const account = useCommonSelector(getAccount);
  const { Patient: patient, CreationDate } = entry;
  const { Id, Sex, BirthDate, BirthCity, BirthCP, BirthCountry, LastUpdateDate } = patient;
  const name = patient.FullName ?? '';
  const isMember = isInCareCircle(patient, account);
  const birthPlace = isMember && ConstructBirthPlace(BirthCity, BirthCP, BirthCountry).replace(/^\s*-\s*/, '');

  return (
    <LineCard
      title={name}
      state={nameSexe(Sex)}
      details={[
        { icon: getIconForSexe(Sex), text: BirthDate ? FilterDatePatientSlash(BirthDate) : '' },
        ...(birthPlace ? [{ text: birthPlace }] : []),
      ]}
      button={{
        label: `${isMember ? 'Ouvrir le dossier' : 'Demander l’accès au dossier'} de ${name}`,
        icon: 'arrow-right',
        color: isMember ? COLORS.PRIMARY_COLOR : OUTSIDE_COLOR,
        onPress: () => (isMember ? void dispatch(openListedPatient(Id)) : askAccess(patient)),
      }}
    >
      {isMember && !!LastUpdateDate && <Text>Dernière mise à jour : {FilterDatePatientSlash(LastUpdateDate)}</Text>}
      {!!CreationDate && <Text>{`Date d'inclusion : ${FilterDatePatientSlash(CreationDate)}`}</Text>}
      <Text>
        <Glyph name={isMember ? 'key' : 'lock'} size={14} color={TEXT_GREY} />
        {` Vous ${isMember ? 'êtes' : "n'êtes pas"} membre du cercle de soin de ce patient`}
      </Text>
      <WideButton text="Retirer de la liste" color={COLORS.DANGER_COLOR} onPress={() => removePatient(entry)} />
    </LineCard>
  );
});
