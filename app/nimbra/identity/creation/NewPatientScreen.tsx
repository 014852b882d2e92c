import { useState } from 'react';
import { View } from 'react-native';

import {
  _isAdressAndPhoneActivedOnCreatePatient,
  _isExtendedPatientSearch,
  _isPatientConsentCheckedByDefault,
} from '@/core/config/featureSwitchboard';
import { checkValidMobile } from '@/core/GenericFunctions';
import { isEqualData } from '@/core/keepUnchanged';
import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonSelector } from '@/core/store/hooks';
import { FABComponent } from '@/ui/fab/FABComponent';
import { InputPhoneNumberComponent } from '@/ui/fields/InputPhoneNumberComponent';
import { useKeyboard } from '@/ui/frame/useKeyboard';
import { fill } from '@/ui/styles/shared';
import { useUnsavedWork } from '@/ui/submit/useUnsavedWork';
import { generatePatientIdentificationFields } from '../../patient/identity.rules';
import { readIdentity, validateMandatoryFields } from '../../patient/identityValidation.rules';
import type { PatientAddress } from '../../services/AddressService.types';
import { CreatePatientService } from '../../services/CreatePatientService';
import type { DraftPhone } from '../../services/CreatePatientService.types';
import { ConsentFields } from '../blocks/ConsentFields';
import { BottomButton, FormScroll, Note, SectionTitle } from '../blocks/formParts';
import { ProofFields, SpecialCaseFields } from '../blocks/ProofFields';
import { NO_DOCUMENT } from '../blocks/identityForm.rules';
import { EmailField, TraitFields } from '../blocks/TraitFields';
import { useChanges } from '../fields/useChanges';
import { useVigilanceFlow } from '../vigilance/useVigilanceFlow';
import { toNewIdentity } from './newIdentity.rules';
import { PatientInformationHelp } from './PatientInformationHelp';
import { PhonesAddressComponent } from './PhonesAddressComponent';

const readSettings = () => ({
  hasLists: _isAdressAndPhoneActivedOnCreatePatient(),
  isConsentByDefault: _isPatientConsentCheckedByDefault(),
  isExtended: _isExtendedPatientSearch(),
  labels: generatePatientIdentificationFields(),
});

/** Creates a patient: the last step, after no existing identity was found to match. */
export function NewPatientScreen(props: ScreenProps<'NewPatient'>) {
  const { navigation, route } = props;
  const { submitCreation } = useVigilanceFlow(props);
  const { isKeyboardShown } = useKeyboard();
  const [{ hasLists, isConsentByDefault, isExtended, labels }] = useState(readSettings);
  const [opening] = useState(() => toNewIdentity(route.params.patientInCreation, isConsentByDefault));
  const [identity, change] = useChanges(opening);
  const [isLocked, setIsLocked] = useState(Boolean(opening.IsIDCardValidated));
  const [addresses, setAddresses] = useState<Partial<PatientAddress>[]>([]);
  const [openingPhones] = useState<DraftPhone[]>(() =>
    hasLists && opening.Mobile
      ? [{ Id: 1, IsMain: false, Number: opening.Mobile, Indicatif: '', Type: 'Mobile', Commentaire: '' }]
      : [],
  );
  const [phones, setPhones] = useState(openingPhones);
  // With the lists, the form has no fields for the e-mail address and the mobile number: the user couldn't correct
  // them.
  const validity = validateMandatoryFields(hasLists ? { ...identity, Email: '' } : identity);
  const mobileValid = hasLists || !identity.Mobile || checkValidMobile(identity.Mobile);
  const form = { identity, validity, change, isLocked };

  // Deleting the document that the search had attached changes the form too, but loses nothing.
  const isDocumentDeleted = useCommonSelector(({ patient }) =>
    patient.deletedIdentityDocuments.includes(opening.IdentityCardFileKey ?? ''),
  );
  const begun = isDocumentDeleted ? { ...opening, ...NO_DOCUMENT } : opening;
  useUnsavedWork(() => !isEqualData([identity, phones, addresses], [begun, openingPhones, []]));

  const create = () =>
    submitCreation('createPatient', identity, (account) =>
      new CreatePatientService().createPatient(readIdentity(identity), phones, addresses, account),
    );
  const addPhone = () =>
    navigation.navigate('ChangePhone', { local: true, addPhoneNumber: (phone) => setPhones([...phones, phone]) });
  const addAddress = () =>
    navigation.navigate('ChangeAdress', {
      local: true,
      addAddress: (address) => setAddresses([...addresses, address]),
    });

  return (
    <View style={fill}>
      <View style={fill}>
        <FormScroll>
          <SectionTitle icon="user" title={labels.titleIdentity} />
          <TraitFields form={form} isNew communeTitle={labels.BirthDate} onUnlock={() => setIsLocked(false)} />
          <SectionTitle icon="envelope" title="Coordonnées" />
          {hasLists ? (
            <PhonesAddressComponent
              address={addresses}
              phoneNumbers={phones}
              setAddress={setAddresses}
              setPhoneNumber={setPhones}
            />
          ) : (
            <>
              <EmailField form={form} />
              <InputPhoneNumberComponent
                title="Numéro de mobile"
                value={identity.Mobile}
                validity={mobileValid}
                errorMessage="Veuillez fournir un numéro de mobile valide"
                onChange={(Mobile) => change({ Mobile })}
              />
            </>
          )}
          <SectionTitle icon="th-large" title="Validation" />
          <ConsentFields form={form} labels={labels} help={isConsentByDefault && <PatientInformationHelp />} />
          <ProofFields form={form} />
          {isExtended && <SectionTitle icon="id-card" title="Cas particuliers" />}
          <SpecialCaseFields form={form} />
          <Note text="* champs obligatoires" />
        </FormScroll>
        {hasLists && !isKeyboardShown && (
          <FABComponent
            buttons={[
              { text: 'Ajouter un numéro de téléphone', iconName: 'phone', onPressFunction: addPhone },
              { text: 'Ajouter une adresse', iconName: 'envelope', onPressFunction: addAddress },
            ]}
          />
        )}
      </View>
      {!isKeyboardShown && (
        <BottomButton label="Créer le patient" disabled={!validity.canCreate || !mobileValid} onPress={create} />
      )}
    </View>
  );
}
