import { useState } from 'react';
import { Text } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { ShownError } from '@/core/store/plainAction';
import { InputComponent } from '@/ui/fields/InputComponent';
import { ModalComponent } from '@/ui/overlays/ModalComponent';
import { useSubmit } from '@/ui/submit/useSubmit';
import { CreatePatientService } from '../../services/CreatePatientService';
import { FRANCE_CODE } from '../fields/places.rules';
import { Beside, ButtonRow, FormButton } from './formParts';
import type { IdentityForm } from './identityForm.rules';
import { type BirthPlace, NIRPrefillHelper } from './NIRPrefillHelper';

async function findBirthPlace({ isBirthCountryFrance, birthCodeInseeNIR }: NIRPrefillHelper): Promise<BirthPlace> {
  const service = new CreatePatientService();
  const place = isBirthCountryFrance
    ? (await service.GetCityByCodeInsee(birthCodeInseeNIR)).data
    : (await service.GetAllCountries()).data.find((country) => country.CodeInsee === birthCodeInseeNIR);
  if (!place) throw new ShownError('Aucun lieu de naissance ne correspond à ce NIR.');
  return place;
}

interface NirFieldProps {
  form: IdentityForm;
  /**
   * Whether the identity is new: it then holds the code of France until a commune is chosen, which is no contradiction.
   */
  isNew?: boolean;
}

/** The field for the health-insurance number (NIR). It can also fill in the sex and the place of birth. */
export function NirField({ form: { identity, validity, change, isLocked }, isNew }: NirFieldProps) {
  const { submit } = useSubmit();
  const [prefill, setPrefill] = useState<{ helper: NIRPrefillHelper; place: BirthPlace } | null>(null);
  const { ResponsiblePersonNIR: nir, BirthDate, Sexe, BirthCodeInsee } = identity;
  const close = () => setPrefill(null);

  const testPrefillWithNIR = () => {
    const helper = new NIRPrefillHelper(nir ?? '');
    void submit({
      name: 'testPrefillWithNIR',
      savesNothing: true,
      send: () => findBirthPlace(helper),
      failure: 'Le lieu de naissance n’a pas pu être retrouvé à partir du NIR. Veuillez le renseigner vous-même.',
      onDone: (place) => {
        helper.setPrefillResultMessage(
          BirthDate,
          Sexe,
          isNew && BirthCodeInsee === FRANCE_CODE ? '' : BirthCodeInsee,
          place,
        );
        setPrefill({ helper, place });
      },
    });
  };
  const validatePrefillwithNIR = () => {
    if (prefill) change(prefill.helper.getPrefill(prefill.place, identity.BirthCountry));
    close();
  };

  const hasError = prefill?.helper.hasErrorMsg;
  return (
    <>
      <Beside
        button={nir && validity.NIRvalid && !isLocked && <FormButton label="Préremplir" onPress={testPrefillWithNIR} />}
      >
        <InputComponent
          title="NIR ouvrant droit"
          value={nir}
          kind="number"
          maxLength={15}
          keyboardType="number-pad"
          validity={validity.NIRvalid}
          errorMessage="Veuillez fournir un NIR valide (15 chiffres)"
          onChange={(ResponsiblePersonNIR) => change({ ResponsiblePersonNIR })}
        />
      </Beside>
      <ModalComponent title="Résultat du pré-remplissage" showModal={prefill !== null} closeModal={close}>
        <Text>
          {hasError
            ? 'Incohérence lors du préremplissage des champs'
            : 'Les champs seront pré-remplis avec les informations suivantes'}
          {'\n\n'}
          {prefill?.helper.resultMsg}
        </Text>
        <ButtonRow
          buttons={[
            { label: 'Annuler', color: COLORS.DANGER_COLOR, onPress: close },
            !hasError && { label: 'Confirmer', onPress: validatePrefillwithNIR },
          ]}
        />
      </ModalComponent>
    </>
  );
}
