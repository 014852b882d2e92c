import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';

import { getListePatientsParMotsClefs } from '@/annuaire/patients/fileActiveActions';
import { _isExtendedPatientSearch } from '@/core/config/featureSwitchboard';
import { showToast } from '@/core/GenericFunctions';
import { isEqualData } from '@/core/keepUnchanged';
import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonDispatch } from '@/core/store/hooks';
import { InputComponent } from '@/ui/fields/InputComponent';
import { useKeyboard } from '@/ui/frame/useKeyboard';
import { fill } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { useUnsavedWork } from '@/ui/submit/useUnsavedWork';
import { generatePatientIdentificationFields } from '../../patient/identity.rules';
import { validateMandatoryFields } from '../../patient/identityValidation.rules';
import type { PatientInCreation } from '../../services/CreatePatientService.types';
import { BirthDateField, BirthPlaceFields } from '../blocks/BirthFields';
import { BottomButton, FormScroll, FormSwitch, Note, SectionTitle } from '../blocks/formParts';
import { BLANK_IDENTITY } from '../blocks/identityForm.rules';
import { NirField } from '../blocks/NirField';
import { ProofFields, SpecialCaseFields } from '../blocks/ProofFields';
import { SexePickerComponent } from '../blocks/SexePickerComponent';
import { getNameError } from '../blocks/TraitFields';
import { useChanges } from '../fields/useChanges';
import { DatesBirthComponent } from './DatesBirthComponent';
import { canSearchPatientsForVigilance, EXTENDED_TITLE, searchIdentities } from './searchIdentities';

const CLASSIC_DRAFT: PatientInCreation = { ...BLANK_IDENTITY, CityOfResidence: '', ExactSearch: false };
const EXTENDED_DRAFT: PatientInCreation = { ...CLASSIC_DRAFT, BirthCountry: '', BirthCodeInsee: '' };

const NAMES = [
  ['BirthLastName', 'birthLastNameValid'],
  ['BirthFirstName', 'birthFirstNameValid'],
] as const;

/** Searches for existing patients: the first step of every creation. */
export function SearchVigilanceScreen({ route, navigation }: ScreenProps<'SearchVigilance'>) {
  const dispatch = useCommonDispatch();
  const { submit } = useSubmit();
  const { isKeyboardShown } = useKeyboard();
  const [isExtended] = useState(_isExtendedPatientSearch);
  const [labels] = useState(generatePatientIdentificationFields);
  const [draft, change] = useChanges(isExtended ? EXTENDED_DRAFT : CLASSIC_DRAFT);
  const validity = validateMandatoryFields(draft, true, isExtended);
  const form = { identity: draft, validity, change };
  const isNimbra = !route.params?.returnToMessagerie;
  // The classic search takes the whole identity with its document: the patient is created from it.
  useUnsavedWork(() => !isExtended && !isEqualData(draft, CLASSIC_DRAFT));

  useEffect(() => {
    if (isExtended) navigation.setParams({ title: EXTENDED_TITLE });
  }, [isExtended, navigation]);

  // When the patient is needed for a message, the patient chooser below searches for him by name as soon as this screen
  // closes. His name may differ from the one typed here.
  const found = useRef('');
  const searchInMessagerie = useEffectEvent(() => {
    const name = found.current || [draft.BirthFirstName, draft.BirthLastName].filter(Boolean).join(' ');
    if (!isNimbra && name) void dispatch(getListePatientsParMotsClefs(name));
  });
  useEffect(() => navigation.addListener('beforeRemove', () => searchInMessagerie()), [navigation]);

  const step = { patientInCreation: draft, onGoBack: (name: string) => void (found.current = name) };
  const goToCreation = (reason: string) => {
    showToast(`${reason} Veuillez créer le patient.`);
    navigation.navigate('NewPatient', step);
  };
  const identitoVigilance = () => {
    if (!canSearchPatientsForVigilance(draft)) {
      goToCreation('La recherche de patient existant ne peut pas être effectuée sur votre patient.');
      return;
    }
    void submit({
      name: 'identitoVigilance',
      savesNothing: true,
      send: () => searchIdentities(draft, isExtended),
      failure: 'Une erreur est survenue.',
      onDone: ({ candidates, title, overflow }) => {
        if (!navigation.isFocused()) return undefined;
        if (overflow) return showToast(overflow);
        if (candidates.length === 0) return goToCreation("Aucune identité proche de votre patient n'a été trouvée.");
        return navigation.navigate('Vigilance', { title, isNimbra, listPatientVigilance: candidates, ...step });
      },
    });
  };

  const nameError = draft.ExactSearch
    ? getNameError()
    : `${getNameError()}, et il doit avoir un minimum de 2 caractères.`;
  return (
    <View style={fill}>
      <FormScroll>
        <SectionTitle icon="user" title={labels.titleIdentity} />
        {NAMES.map(([key, flag]) => (
          <InputComponent
            key={key}
            title={labels[key]}
            value={draft[key]}
            kind="name"
            maxLength={100}
            validity={validity[flag]}
            errorMessage={draft[key] ? nameError : undefined}
            onChange={(name) => change({ [key]: name })}
          />
        ))}
        {isExtended ? (
          <>
            <FormSwitch
              label="Recherche exacte"
              value={draft.ExactSearch}
              onChange={(ExactSearch) => change({ ExactSearch })}
            />
            <Note text="Recherche exacte sur le nom et le prénom" />
            <DatesBirthComponent form={form} title={labels.birthDateStr} />
          </>
        ) : (
          <BirthDateField form={form} />
        )}
        <SexePickerComponent
          title={labels.sexe}
          value={draft.Sexe}
          valid={validity.sexValid}
          canDeselect={isExtended}
          onChange={(Sexe) => change({ Sexe })}
        />
        <BirthPlaceFields
          form={form}
          countryTitle={labels.BirthCountry}
          communeTitle={labels.BirthDate}
          isOptional={isExtended}
          needsDate={!isExtended}
        />
        {isExtended ? (
          <InputComponent
            title="Commune de résidence ou code postal"
            kind="name"
            value={draft.CityOfResidence}
            onChange={(CityOfResidence) => change({ CityOfResidence })}
          />
        ) : (
          <>
            <NirField form={form} isNew />
            <SectionTitle icon="th-large" title="Validation" />
            <ProofFields form={form} />
            <SpecialCaseFields form={form} />
            <Note text="* champs obligatoires" />
          </>
        )}
      </FormScroll>
      {!isKeyboardShown && (
        <BottomButton label="Rechercher" disabled={!validity.canCreate} onPress={identitoVigilance} />
      )}
    </View>
  );
}
